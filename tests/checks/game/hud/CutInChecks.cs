using MainUI;
using T.Guardian;
using T.Master;
using T.SkillStorage;
using T.Timer;
using Xunit;

namespace Checks;

public class CutInChecks : Play
{
    const int Longest = 2 * 45;

    /// Frames until each of the signals came.
    static List<int> Signals(string word, int frames)
    {
        List<int> heard = [];
        for (var i = 0; i < frames; i++)
        {
            Headless.Run();
            if (Api.Process.HasSignal(word)) heard.Add(i);
        }
        return heard;
    }

    static string? Face(Behaviour cutIn)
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

    /// Also during a warning, whose hold on the battle is not lost, unless it ends first. Here nobody waits for another stage any more.
    [Theory]
    [InlineData(State.Default, false, State.Default), InlineData(State.StageChange, false, State.Default)]
    [InlineData(State.PlayingWarningAnim, false, State.PlayingWarningAnim), InlineData(State.PlayingWarningAnim, true, State.Default)]
    public void A_skill_holds_the_battle_until_its_picture_has_passed(State before, bool endsFirst, State after)
    {
        var cutIn = new CutIn();
        Scenes.Active.Add(cutIn.Object);
        Headless.Run(2);
        Dq.Timer.SetState(before);
        Post(E.PlayCutIn.GetFromPool(SkillKind.CriticalBuff));
        Assert.Equal(State.PlayingCutInAnim, Dq.Timer.GetState());
        Headless.Run(10);
        // Nobody stands beside him yet.
        Assert.Equal("Master_01000", Face(cutIn));
        if (endsFirst) Dq.Timer.SetState(State.Default);
        Assert.Single(Signals("CutInEnd", Longest));
        Assert.Equal(after, Dq.Timer.GetState());
    }

    /// The favourite, too, wherever he was dressed.
    [Fact]
    public void Who_acts_wears_what_was_put_on_last()
    {
        UserData.MasterValue.MainUnit = Api.Id.ToId(T.Unit.Type.마스터, 1);
        var cutIn = new CutIn();
        Scenes.Active.Add(cutIn.Object);
        Headless.Run(2);
        Post(E.PlayCutIn.GetFromPool(SkillKind.CountinuousAttack));
        Headless.Run(20);
        Assert.Equal("Master_01000", Face(cutIn));
        Post(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Get, 1));
        Post(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Equip, 1));
        Headless.Run(20);
        Assert.Equal("Master_01010", Face(cutIn));
    }

    /// Who acts while another still leaves has his turn too, or the fight would wait for him for good.
    [Fact]
    public void A_blow_falls_half_way_and_once_for_everybody()
    {
        UserData.SkillStorageValue.SetPartyMember(0, GuardianType.Sigrun);
        var cutIn = new SkillStoneCutIn();
        Scenes.Active.Add(cutIn.Object);
        Headless.Run(2);
        Post(E.PlaySkillStoneCutIn.GetFromPool(0, SkillType.탐욕));
        Assert.InRange(Assert.Single(Signals("SkillStoneCutInEnd", 30)), 15, 28);
        Post(E.PlaySkillStoneCutIn.GetFromPool(0, SkillType.None));
        Assert.Single(Signals("SkillStoneCutInEnd", Longest));
    }
}
