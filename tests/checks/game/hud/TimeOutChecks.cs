/*
 * Lets a boss challenge end by time or by the player's choice, and checks the banner, the region
 * and the timer state afterwards.
 */
using MainUI;
using Xunit;
using Request = E.ForceAreaMoveRequest.RequestKind;

namespace Checks;

public sealed class TimeOutChecks : BattleTest
{
    protected override void Prepare()
    {
        base.Prepare();
        MapRecord.CurrentArea = 12;
    }

    /// If the player gives up, there is no banner. The battle continues immediately in both cases.
    [Theory]
    [InlineData(true, 1), InlineData(false, 0)]
    public void A_banner_appears_if_a_boss_is_not_beaten_in_time(bool automatically, int banners)
    {
        var texts = new ImageTexts();
        Scenes.Active.Add(texts.Object);
        Settle();
        Post(E.ForceAreaMoveRequest.GetFromPool(Request.ChallengeBoss, false));
        Settle();
        int Banners() => texts.Object.GetAll<Label>(includeHidden: false).Length;
        // Proves that the challenge has begun without a banner, so the later count comes from its
        // end.
        Assert.Equal((true, 0), (Map.IsBossRegion, Banners()));
        Post(E.ForceAreaMoveRequest.GetFromPool(Request.GiveUpBossClear, automatically));
        // Half a second is short enough to still see the banner; the next Settle lets it go.
        Settle(.5);
        Assert.Equal((false, banners, T.Timer.State.Default), (Map.IsBossRegion, Banners(), Dq.Timer.GetState()));
        Settle();
        Assert.Equal(0, Banners());
    }
}
