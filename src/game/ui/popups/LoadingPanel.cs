using T.Option;
using Publisher = KZ.App.K.Publisher;
using Step = Dq.StartStep;

namespace ForemostUI;

/// The loading screen: shows the player's favourite character and the progress of the start. A touch then begins the game.
public sealed partial class LoadingPanel : Behaviour
{
    const float SliderSpeed = .75f, PulseDuration = 2;
    const int CallsPerDot = 4;

    /// The dots move while something loads. The first text is used only at the beginning.
    static readonly string[] LoadingFormat = ["{0}...[{1:D2}%]", "{0}.. [{1:D2}%]", "{0} ..[{1:D2}%]", "{0}. .[{1:D2}%]"];

    Label _loadingText, _downloadText, _versionText;
    Slider _loadingBar, _downloadBar;
    Image _charactor;
    Dropdown _selectLang;
    Element _loadingBoard, _downloadBoard, _loginBoard;
    TipPanel _tipPanel;

    /// The languages in the order of the dropdown's options. Those without a flag are left out.
    Language[] _languages = [];
    bool _downloadMode, _complete;
    float _time;
    int _unitId = -1, _formatIndex, _formatCount, _shownPercent = -1;

    /// True if loading is finished, and the panel waits for a touch.
    internal bool IsComplete => _complete;

    static bool IsVenko => KZ.App.Act.Publisher == Publisher.Venko;

    protected override void OnCreate() => _versionText.Text = Text.Verbatim(IsVenko ? $"SEA v{C.ApkVersion[..^2]}00" : $"v{C.ApkVersion}");

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Pause> Begin()
    {
        while (Dq.Starter.GetStartStep() < Step.Step1_FoundationComplete) yield return Pause.Frame;
        ShowMainUnitFromDiskData();
        new T.GameObjectEvents(this, 0)
            .Registe((E.PopupConfirm e) =>
            {
                if (e is { ConfirmPopupType: E.ConfirmPopupType.AddtionalDataDownload, State: E.PopupConfirmState.Confirm })
                    SetDownloadMode(true);
            })
            .EndRegiste();
        // From this step on, the player's language is known.
        while (Dq.Starter.GetStartStep() < Step.Step2_GameSystemComplete) yield return Pause.Frame;
        MakeLanguages();
    }

    public void SetVisible(bool visible)
    {
        Shown = visible;
        _tipPanel.Shown = false;
    }

    /// Resets the panel for another login.
    public void SetReLogin()
    {
        SetDownloadMode(false);
        _complete = _loginBoard.Shown = false;
        _loadingBar.Shown = true;
        _loadingText.Alpha = 1;
        _shownPercent = -1;
        // The player may have changed the language in the options.
        ShowLanguage();
    }

    void SetDownloadMode(bool on)
    {
        _downloadMode = on;
        if (on) _downloadBar.Value = 0;
        _downloadBoard.Shown = on;
        _loadingBoard.Shown = !on;
        _shownPercent = -1;
    }

    protected override void OnFrame()
    {
        if (_complete) Pulse();
        else UpdateLoadingProcess();
    }

    void UpdateLoadingProcess()
    {
        if (Dq.Starter.GetStartStep() >= Step.Step5_DBLoading && ++_formatCount == CallsPerDot)
        {
            _formatCount = 0;
            _formatIndex = _formatIndex % (LoadingFormat.Length - 1) + 1;
            _shownPercent = -1;
        }
        if (_downloadMode)
        {
            if (Fill(_downloadBar, AssetBundleManager.GetDowndLoadPercent(), _downloadText, T.Lang.UI.Common.데이터_다운로드중))
                SetDownloadMode(false);
        }
        else if (Fill(_loadingBar, Dq.Starter.GetCurrentPercent(), _loadingText, T.Lang.UI.Common.Loading)) LoadComplete();
    }

    /// Moves the bar towards the limit. Returns true if it is full.
    bool Fill(Slider bar, float limit, Label label, T.Lang.UI.Common text)
    {
        // The texts are not loaded yet.
        if (R.Lang.gData is null) return false;
        bar.Value = Math.Min(bar.Value + SliderSpeed * Clock.Delta, limit);
        var percent = (int)(bar.Value * 100);
        if (percent != _shownPercent) label.Text = Text.Verbatim(LoadingFormat[_formatIndex]).With(Say(text), percent);
        _shownPercent = percent;
        return bar.Value >= 1;
    }

    void LoadComplete()
    {
        _complete = true;
        _loginBoard.Shown = IsVenko && UI.G.LoginType != Api.Game.LogInType.Guest;
        _loadingBar.Shown = false;
        _loadingText.Text = Say(T.Lang.UI.Common.화면을_터치해_주세요);
        Api.Id.FromId(_unitId, out T.Unit.Type type, out var index);
        Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Start, type, index, -1));
        var unit = UserData.MasterValue.MainUnit;
        Api.Disk.SetInt(UnitKey, unit);
        var costume = S.Master.InstanceOrNull is not null && Api.Unit.IsValidId(unit) ? Api.Unit.GetById(unit)?.EquipCostume() : null;
        Api.Disk.SetInt(CostumeKey, costume ?? 0);
    }

    void Pulse()
    {
        _time += _time < PulseDuration ? Clock.Delta : -PulseDuration;
        _loadingText.Alpha = .5f + Dq.Game.F.Alpha(_time, PulseDuration, .5f);
    }

    void DisplayLoading()
    {
        // The tip closes by itself, and more touches must not restart it.
        if (!_complete || _tipPanel.Shown || Dq.Starter.GetStartStep() != Step.Step10_WaitLoadingPanelToInGame) return;
        if (KZ.App.Act.Publisher == Publisher.Sarvo) _tipPanel.SetSprite();
        else Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool());
    }

    static void SelectAccount() => Api.Events.AddEvent(E.LogOut.GetFromPool(true));
}
