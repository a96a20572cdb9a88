/*
 * Builds the scenes for guardians: rebirth, awakening, upgrades, transcendence, details and
 * costumes. Nearly all preparation concerns one sample guardian. EquipStones gives it stones and
 * the account its materials; PrepareAnimation builds on that and puts the guardian in focus, and
 * the methods for details, costumes and transcendence build on PrepareAnimation in turn. Each
 * action runs right before its window opens, and the window finds its subject through the focus
 * fields of UI.G, so a later assignment to the same field wins.
 */
using T.Guardian;
using Anim = UI.AnimationType;
using Window = E.WindowType;

namespace Gallery;

sealed class GuardianScenes : SceneSet
{
    /// <summary>
    /// The stones, ranks, levels and costumes below belong to this guardian, and the focused unit
    /// id is made from it. They must stay on the same guardian, or a window would show one without
    /// them.
    /// </summary>
    const GuardianType SampleGuardian = (GuardianType)5;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    public GuardianScenes()
    {
        Add("RebirthWindow", Window.RebirthWindow, SetCrew);
        // Changes only the master's level and leaves the crew as the account has it, unlike the
        // scene above.
        Add("RebirthWindow-locked", Window.RebirthWindow, static () => UserData.MasterValue.Level = 120);
        Add("RebirthAskWindow", Window.RebirthAskWindow, static () =>
        {
            SetCrew();
            UI.G.FocusRebirthType = T.Dq.RebirthType.Multiple;
        });
        Add("RebirthResultWindow", Window.RebirthResultWindow, static () => UI.G.RebirthVenusAmount = 1_284, frames: 90);
        Add("RebirthPotionWindow", Window.RebirthPotionWindow, static () => PrepareConversion(E.ConvertType.Yggdrasil));
        Add("RebirthPotionWindow-crystals", Window.RebirthPotionWindow, static () => PrepareConversion(E.ConvertType.Cristal));
        // Ends before frame 30, where taps may begin. The next two scenes add the same tap and
        // stop after 52 and 85 frames, so the three show successive moments of one animation.
        Add("RelicAnimWindow", Window.RelicAnimWindow, static () => PrepareAnimation(Anim.GuardianAwake), 28);
        Add("RelicAnimWindow-light", Window.RelicAnimWindow, static () => PrepareAnimation(Anim.GuardianAwake), 52, (315, 500));
        Add("RelicAnimWindow-guardian", Window.RelicAnimWindow, static () => PrepareAnimation(Anim.GuardianAwake), 85, (315, 500));
        Add("RelicAnimWindow-servant", Window.RelicAnimWindow, static () =>
        {
            // A servant is focused by its plain number, whereas the id of a guardian is made by
            // Api.Id.ToId from the unit type and the number.
            UI.G.FocusUnitId = 2;
            UI.G.FocusAnimationType = Anim.ServantAwake;
        }, 100, (315, 500));
        Add("RelicAnimWindow-relic", Window.RelicAnimWindow, static () =>
        {
            RelicScenes.Enchant((T.Relic.RelicType)6);
            UI.G.FocusAnimationType = Anim.Enchant;
        }, 100, (315, 500));
        Add("RelicAnimWindow-skill", Window.RelicAnimWindow, static () =>
        {
            UI.G.PartySkillId = Api.Id.ToId((T.SkillStorage.SkillType)3, 6, false);
            UI.G.FocusAnimationType = Anim.SkillUpgrade;
        }, 100, (315, 500));
        Add("RelicAnimWindow-engrave", Window.RelicAnimWindow, static () => PrepareAnimation(Anim.Engrave));
        Add("RelicAnimWindow-seal", Window.RelicAnimWindow, static () => PrepareAnimation(Anim.SealedUpgrade));
        Add("SelectUpgradeWindow", Window.SelectUpgradeWindow, static () => UI.G.FocusItemUpgradeType = UI.ItemUpgradeType.MagicStone);
        Add("SelectUpgradeWindow-costume", Window.SelectUpgradeWindow, static () => PrepareUpgrade(UI.ItemUpgradeType.Costume));
        Add("SelectUpgradeWindow-awaken", Window.SelectUpgradeWindow, static () => PrepareUpgrade(UI.ItemUpgradeType.NormalAwaken));
        Add("SelectUpgradeWindow-special", Window.SelectUpgradeWindow, static () => PrepareUpgrade(UI.ItemUpgradeType.SpecialAwaken));
        Add("TranscendenceWindow", Window.TranscendenceWindow, static () => PrepareTranscendence(UI.UnitUpgradeType.GuardianTrans));
        Add("TranscendenceWindow-promotion", Window.TranscendenceWindow, static () =>
            PrepareTranscendence(UI.UnitUpgradeType.GuardianPromo));
        Add("TranscendenceWindow-servant", Window.TranscendenceWindow, static () =>
        {
            UI.G.FocusUnitId = 2;
            UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.ServantTrans;
        });
        Add("RandomAwakenWindow", Window.RandomAwakenWindow, static () => PrepareAnimation(Anim.GuardianAwake));
        Add("RandomAwakenWindow-guardian", Window.RandomAwakenWindow, static () => PrepareAnimation(Anim.GuardianAwake), 100, (315, 500));
        Add("RandomAwakenWindow-servant", Window.RandomAwakenWindow, PrepareFoundServant, 110, (315, 500));
        Add("GuardianInfoWindow", Window.GuardianInfoWindow, AddExperienceAndStones, 60);
        Add(
            "GuardianInfoWindow-first-day",
            Foreground.OfNewcomer(Window.GuardianInfoWindow, static () => UI.G.FocusUnitId = Api.Id.ToId(T.Unit.Type.가디언, 1)));
        // This scene and the two after it tap the same height at 240, 390 and 530, to reach
        // different parts of the window. The costumes need their own preparation, the other two
        // share one.
        Add("GuardianInfoWindow-stones", Window.GuardianInfoWindow, AddExperienceAndStones, 60, (240, 500));
        Add("GuardianInfoWindow-seals", Window.GuardianInfoWindow, AddExperienceAndStones, 60, (390, 500));
        Add("GuardianInfoWindow-costumes", Window.GuardianInfoWindow, AddCostumes, 60, (530, 500));
        Add("CostumeWindow", Window.CostumeWindow, AddCostumes);
        Add("CostumeWindow-missing", Window.CostumeWindow, static () =>
        {
            AddCostumes();
            // Must come after AddCostumes, which equips costume 2.
            Guardians.SetEquipCostume(SampleGuardian, 3);
        }, 60, (562, 458));
        Add("CostumeWindow-hero", Window.CostumeWindow, static () => UI.G.FocusUnitId = Gd.Master.Master.Id);
    }

    /// Prepares an experienced guardian and a full inventory.
    static void AddExperienceAndStones()
    {
        // Comes first because it gives the guardian its rank and stones and puts it in focus. The
        // rest only adds levels and fills the inventories.
        PrepareAnimation(Anim.GuardianAwake);
        Guardians.SetRebirthLevel(SampleGuardian, 37);
        Guardians.SetRebirthExp(SampleGuardian, 20);
        int[] levels = [34, 21, 12, 4];
        // The index in the array is the skill slot, so slot 0 gets level 34 and slot 3 gets level
        // 4.
        for (var slot = 0; slot < levels.Length; slot++) Guardians.SetSkillLevel((int)SampleGuardian, slot, levels[slot]);
        var storage = UserData.StorageValue;
        // Mixes the stones by remainders. The test for 9 comes before the one for 4, so stone 0,
        // which passes both, is of type 3. Stone 4 is of type 2 with the value 188. Stone 9 is of
        // type 3 with the value 373 and a last argument of 4, which is 0 for stones of the other
        // types.
        for (var i = 0; i < 28; i++)
            storage.SetInventory(
                i, Api.Id.ToId((T.Storage.Equip)(i % 9 == 0 ? 3 : i % 4 == 0 ? 2 : 1), 40 + 37 * i, i % 7 == 0, i % 9 == 0 ? i % 5 : 0));
        // Uses the first nine sealed stone types in turn, so the table needs at least that many.
        // Stone 12 has type index 3 and the number 3, and its flag is set, as it is for stones 0
        // and 6.
        for (var i = 0; i < 17; i++) storage.SetSealedInventory(i, Api.Id.ToId(C.Storage.SealedStoneType[i % 9], 1 + i % 5, i % 6 == 0));
    }

    /// Adds three costumes: a new one, one with some upgrades, and one at the highest level.
    static void AddCostumes()
    {
        PrepareAnimation(Anim.GuardianAwake);
        // Adds costumes 1 to 3. Costume 1 gets no state below and so remains the new one, while 2
        // is equipped and set to 4.
        for (var costume = 1; costume < 4; costume++) Dq.Ask.Guardian.AddCostume(Guardians, SampleGuardian, costume);
        Guardians.SetEquipCostume(SampleGuardian, 2);
        UserData.CostumeStateValue.SetCostumeInfo(SampleGuardian, 2, 4);
        UserData.CostumeStateValue.SetCostumeInfo(SampleGuardian, 3, C.CostumeState.MaxCostumeLevel);
    }

    /// <summary>
    /// Sets no focused unit, only the stones, the gauges and the subject of the upgrade.
    /// </summary>
    static void PrepareUpgrade(UI.ItemUpgradeType subject)
    {
        EquipStones();
        UserData.ServerValue.AwakenGage = 50_000;
        UserData.ServerValue.SummonGage = 32_000;
        UserData.ServerValue.AnotherMomentum = 44;
        UI.G.FocusItemUpgradeType = subject;
    }

    static void PrepareTranscendence(UI.UnitUpgradeType kind)
    {
        // Also sets an animation type, but what this window is to show comes from
        // FocusUnitUpgradeType at the end.
        PrepareAnimation(Anim.GuardianAwake);
        Guardians.SetRebirthLevel(SampleGuardian, 1_000);
        UserData.ServerValue.TranscendenceStone = 120;
        UI.G.FocusUnitUpgradeType = kind;
    }

    static void PrepareFoundServant()
    {
        UI.G.FocusAnimationType = Anim.ServantAwake;
        // Takes the first boss of type MBoss that can attach to guardian 3. The enemy table must
        // contain one, because the result of Find is used without a check for null.
        UI.G.FocusUnitId = DataBase.Instance!.MapValue.Enemies.EnemyList.Find(static enemy => enemy.eType == T.Map.Enemy.EnemyType.MBoss
            && enemy.IsExistAttachGuardian((GuardianType)3))!.GetId();
    }

    static void SetCrew()
    {
        UserData.MasterValue.GuardianCrew1 = (GuardianType)1;
        // The sample guardian is in the second place, so the crew includes the one that the other
        // methods prepare.
        UserData.MasterValue.GuardianCrew2 = SampleGuardian;
    }

    /// <summary>
    /// Gives the guardian the Gold rank and stones before any animation, so that every kind has
    /// something to work on.
    /// </summary>
    static void PrepareAnimation(Anim kind)
    {
        Guardians.SetRank(SampleGuardian, Grade.Gold);
        EquipStones();
        UI.G.FocusUnitId = Api.Id.ToId(T.Unit.Type.가디언, (int)SampleGuardian);
        UI.G.FocusAnimationType = kind;
    }

    /// <summary>
    /// Sets the materials to fixed amounts rather than adding to them, so calling it again changes
    /// nothing. AncientRune is 0 on purpose here, whatever the account had.
    /// </summary>
    static void EquipStones()
    {
        Guardians.SetMagicStoneId(SampleGuardian, Api.Id.ToId(T.Storage.Equip.전설마석, 1_240, true, 3));
        Guardians.SetSealedStoneId(SampleGuardian, Api.Id.ToId(C.Storage.SealedStoneType[2], 3, false));
        UserData.ServerValue.Rune = 14;
        UserData.ServerValue.AncientRune = 0;
        UserData.ServerValue.SealedCrystal = 62;
        UserData.ServerValue.Reinforcement = 340;
    }

    /// <summary>
    /// Does without PrepareAnimation, so the rank stays as the account has it and no animation is
    /// chosen.
    /// </summary>
    static void PrepareConversion(E.ConvertType type)
    {
        EquipStones();
        Guardians.SetRebirthLevel(SampleGuardian, 37);
        UI.G.FocusUnitId = Api.Id.ToId(T.Unit.Type.가디언, (int)SampleGuardian);
        UI.G.FocusConvertType = type;
    }

    void Add(string name, Window window, Action prepare, int frames = 40, params (float, float)[] taps) =>
        Add(name, Foreground.OfPlayer(window, prepare, frames, taps));
}
