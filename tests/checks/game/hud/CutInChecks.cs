using MainUI;
using T.Guardian;
using T.Master;
using T.SkillStorage;
using T.Timer;
using Xunit;

namespace Checks;

public class CutInChecks : ManagerTest
{
    const int MaxFrames = 2 * 45;

    /// Returns the frames in which the signal was sent.
    static List<int> GetSignalFrames(string signal, int frames)
    {
        List<int> found = [];
        for (var i = 0; i < frames; i++)
        {
            Headless.Run();
            if (Api.Process.HasSignal(signal)) found.Add(i);
        }
        return found;
    }

    static string? GetPicture(Behaviour cutIn)
    {
        var pictures = cutIn.Object.GetAll<Image>().Select(static image => (image.Picture as Sprite)?.Name ?? "");
        return pictures.FirstOrDefault(static name => name.StartsWith("Guardian") || name.StartsWith("Master_"));
    }

    protected override void Prepare()
    {
        base.Prepare();
        Api.Id.StatcInit();
        T.Id.StaticInit();
        Headless.Make(new KZ.AssetBundleR());
    }

    /// The state before the cut-in is restored, unless it has ended in the meantime. A stage change has ended if no request for it is
    /// pending.
    [Theory]
    [InlineData(State.Default, false, State.Default), InlineData(State.StageChange, false, State.Default)]
    [InlineData(State.PlayingWarningAnim, false, State.PlayingWarningAnim), InlineData(State.PlayingWarningAnim, true, State.Default)]
    public void A_cut_in_pauses_the_battle_until_it_ends(State before, bool endsFirst, State after)
    {
        var cutIn = new CutIn();
        Scenes.Active.Add(cutIn.Object);
        Headless.Run(2);
        Dq.Timer.SetState(before);
        Post(E.PlayCutIn.GetFromPool(SkillKind.CriticalBuff));
        Assert.Equal(State.PlayingCutInAnim, Dq.Timer.GetState());
        Headless.Run(10);
        // There is no guardian for the skill, so the hero performs it.
        Assert.Equal("Master_01000", GetPicture(cutIn));
        if (endsFirst) Dq.Timer.SetState(State.Default);
        Assert.Single(GetSignalFrames("CutInEnd", MaxFrames));
        Assert.Equal(after, Dq.Timer.GetState());
    }

    /// This includes the main character, whose costume can be changed in other windows.
    [Fact]
    public void A_cut_in_shows_the_current_costume()
    {
        UserData.MasterValue.MainUnit = Api.Id.ToId(T.Unit.Type.마스터, 1);
        var cutIn = new CutIn();
        Scenes.Active.Add(cutIn.Object);
        Headless.Run(2);
        Post(E.PlayCutIn.GetFromPool(SkillKind.CountinuousAttack));
        Headless.Run(20);
        Assert.Equal("Master_01000", GetPicture(cutIn));
        Post(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Get, 1));
        Post(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Equip, 1));
        Headless.Run(20);
        Assert.Equal("Master_01010", GetPicture(cutIn));
        // The costume changes back while the picture is loading.
        for (var frames = 1; frames < 9; frames++)
        {
            Wear(0, frames);
            Wear(1, 20);
            Assert.Equal("Master_01010", GetPicture(cutIn));
            Wear(0, frames);
            Wear(1, 1);
            Wear(0, 30);
            Assert.Equal("Master_01000", GetPicture(cutIn));
            Wear(1, 20);
        }

        static void Wear(int costume, int frames)
        {
            Api.Events.AddEvent(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Equip, costume));
            Headless.Run(frames);
        }
    }

    /// The second cut-in starts while the first one is still moving out. Without its signal, the battle would wait forever.
    [Fact]
    public void Each_cut_in_of_the_party_sends_its_signal_once()
    {
        UserData.SkillStorageValue.SetPartyMember(0, GuardianType.Sigrun);
        var cutIn = new SkillStoneCutIn();
        Scenes.Active.Add(cutIn.Object);
        Headless.Run(2);
        Post(E.PlaySkillStoneCutIn.GetFromPool(0, SkillType.탐욕));
        Assert.InRange(Assert.Single(GetSignalFrames("SkillStoneCutInEnd", 30)), 15, 28);
        Post(E.PlaySkillStoneCutIn.GetFromPool(0, SkillType.None));
        Assert.Single(GetSignalFrames("SkillStoneCutInEnd", MaxFrames));
    }
}
