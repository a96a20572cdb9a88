using static T.Orvo.SpecialGameObject;
using Banner = KZ.TextureTextureDownload;
using Step = Dq.StartStep;

namespace S;

// The steps of the start-up. Other code checks the current step, and relies on this order.
// Before them, Program.cs of the desktop loads the logo, and LogoMain.cs the scene ForemostUI, to which the SceneStarter belongs. During
// Step2, ForemostUIScene loads the scene Main, and MainScene.cs all scenes of the battle and the lobby. E.ReadyToPlay starts the battle.
partial class SceneStarter
{
    IEnumerator<Pause> Begin()
    {
        TypeInfo.StaticInit();
        for (var special = ApiGameObject; special < End; special++) Scenes.Keep(_specials[(int)special] = SceneObject.Create($"{special}"));
        Records.Record.Listener = new ChangeListener();
        InitApiScript<Api.Events>(ApiGameObject);
        // Created early, because the objects of the first scene register for events.
        InitApiScript<EventManager>(SingletonGameObject);
        Api.Unit.StaticInit();
        Api.Id.StatcInit();
        T.Id.StaticInit();
        Scenes.Keep(new SceneObject(nameof(KZ.AssetBundleR), new KZ.AssetBundleR()));
        yield return Start(AssetBundleManager.LoadDownloadedGuardianAssetBundle());

        yield return Start(Show(Step.Step1_FoundationComplete, .05f));
        DataBase.Init();
        G.StaticInit();
        R.Lang.StaticInit();

        var foreground = Wait.Signal(Utl.String.SceneInitComplete(T.Scene.ForemostUI));
        _scenes[^1].Enabled = true;
        for (var loops = 1; G.IsLogoWait; loops++) yield return Start(Show(Step.Step1_FoundationComplete, .3f, $"{loops}"));
        T.Global.Client.GetClientDataFromStreamAsset();
        Utl.DqData.SaveAllGlobalAtDisk();
        InitApiScript<Api.Touch>(ApiGameObject);
        InitApiScript<Api.Cash>(ApiGameObject);

        yield return Start(InitManagers());
        yield return Start(Show(Step.Step2_GameSystemComplete, .6f));
        yield return foreground;
        yield return Start(Show(Step.Step3_LoadScene, .77f));
        yield return Start(InitSingleton<Map>(SingletonGameObject));

        yield return Start(Show(Step.Step4_VersionChecking, .8f));
        // The server's thread reads the tables while the logo is shown.
        while (!Utl.DqData.HasTables) yield return Pause.Frame;
        yield return Start(GameManager.CheckVersion());
        if (!G.IsMatchApkVersion)
        {
            Api.Popup.ShowDialog(E.ConfirmPopupType.UpdateAPK);
            yield break;
        }
        yield return Start(Show(Step.Step5_DBLoading, .85f));

        yield return Start(Show(Step.Step6_LoginGoogle, .9f));
        yield return Start(Api.LogInManager.Init());
        yield return Start(LogInAndPlay());
    }

    /// The steps from the choice of an account to the running game. Repeated after a logout.
    IEnumerator<Pause> LogInAndPlay()
    {
        yield return Start(Show(Step.Step6_LoginGoogle, .91f));
        yield return Start(GameManager.UpdateLoginPanel());
        yield return Start(Show(Step.Step6_LoginGoogle, .92f));

        yield return Start(Show(Step.Step7_ReadUserDataLocal, .93f));
        if (UserData.InstanceOrNull is null)
        {
            yield return Start(InitSingleton<UserData>(UserDataGameObject));
            ReadSave();
        }
        yield return Start(GameManager.Login());
        // The login has shown a message, whose buttons end or restart the game.
        if (!G.IsLoginSuccess) yield break;

        yield return Start(LoadBundles());
        if (!G.IsDoneDownLoad)
        {
            Api.Popup.ShowDialog(E.ConfirmPopupType.FailedDataDownload);
            yield break;
        }
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
        KZ.UI.UIKZMgr.CanDoBasicTutorial = Dq.Game.F.IsTutorialLock();
        Dq.Starter.SetStartStep(Step.Step9_WaitSceneLoadComplete, .95f, null);
        while (Api.Events.GetEvent<E.UpdateAreaStatus>() is null) yield return Pause.Frame;
        // Loads the season's banner before its window is opened for the first time.
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko)
            yield return Start(Banner.SetMainPopupSprite(
                Banner.MainPopupKind.SessionMain, R.Lang.Current, C.Game.ClientEventSession, null));

        yield return Start(Show(Step.Step10_WaitLoadingPanelToInGame, 1));
        Clock.TargetFrameRate = GameManager.Instance.FrameRate;
        while (!G.IsDestoryLoadingPanel) yield return Pause.Frame;
        // After a repeated login, the scene is already loaded.
        if (KZ.UI.UIKZMgr.Me is null) yield return KZ.App.Act.AppendScene(KZ.Scene.K.MainScene.UI);
        KZ.UI.UIKZMgr.Me?.ShowMainUI();
        yield return Start(Show(Step.Step11_CompleteAll, 1));
    }

    /// Starts again with the choice of an account. "keepsUnit" keeps the character on the loading screen.
    public void Restart(bool keepsUnit)
    {
        StopRoutines();
        G.IsDestoryLoadingPanel = false;
        ((ForemostUI.ForemostUIScene)GetScene(T.Scene.ForemostUI)!).ShowLoading(keepsUnit);
        Start(LogInAndPlay());
    }

    IEnumerator<Pause> InitManagers()
    {
        yield return Start(InitSingleton<GameManager>(SingletonGameObject));
        yield return Start(InitSingleton<TutorialManager>(SingletonGameObject));
        yield return Start(InitSingleton<AssetBundleManager>(SingletonGameObject));
        yield return Start(InitSingleton<Api.GPGSManager>(SingletonGameObject));
        yield return Start(InitSingleton<Api.FaceBookManager>(SingletonGameObject));
        yield return Start(InitSingleton<Api.TwitterManager>(SingletonGameObject));
        yield return Start(InitSingleton<Api.GameCenterManager>(SingletonGameObject));
        yield return Start(InitSingleton<Api.GuestManager>(SingletonGameObject));
        yield return Start(InitSingleton<Api.LogInManager>(SingletonGameObject));
        yield return Start(InitSingleton<SoundManager>(SingletonGameObject));
        yield return Start(InitSingleton<LocalDisk>(SingletonGameObject));
        R.Lang.Reset(LocalDisk.Instance.OptionValue.SupportLanguge, false);
        yield return Start(InitSingleton<Achievement>(SingletonGameObject));
        yield return Start(InitSingleton<SkillStorage>(SingletonGameObject));
        yield return Start(InitSingleton<CostumeState>(SingletonGameObject));
        yield return Start(InitSingleton<RelicSystem>(SingletonGameObject));
        yield return Start(InitSingleton<Master>(SingletonGameObject));
        yield return Start(InitSingleton<GameSystem.Guardian>(SingletonGameObject));
        yield return Start(InitSingleton<Storage>(SingletonGameObject));
        yield return Start(InitSingleton<OrvoAdsManager>(OrvoAdsGameObject));
        yield return Start(InitSingleton<PurchaseManager>(T.Orvo.SpecialGameObject.PurchaseManager));
        yield return Start(InitSingleton<UserDataRecords>(SingletonGameObject));
    }

    /// Invalid values in the save are reported. The rest of it is still used.
    static void ReadSave()
    {
        if (!Utl.DqData.SetUserDataFromDisk()) return;
        Utl.DqData.LoadUserRecord();
        Utl.DqData.VaildCheckAll().Report();
    }

    IEnumerator<Pause> LoadBundles()
    {
        var bundles = AssetBundleManager.Instance;
        if (!bundles.CheckDownloadAllList())
        {
            UI.G.DownloadSize = AssetBundleManager.GetDownloadDataSize();
            var agreed = Wait.Signal(AssetBundleManager.SignalKey);
            Api.Popup.ShowDialog(E.ConfirmPopupType.AddtionalDataDownload);
            yield return agreed;
        }
        G.IsDoneDownLoad = true;
        yield return Start(bundles.LoadAllAssetBundle());
    }
}
