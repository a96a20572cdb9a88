using ForemostUI;
using T.Map.Stage;
using Xunit;

namespace Checks;

public class StageDoorChecks : ManagerTest
{
    /// Posts the events of a stage that ends a land. The next land is ready half a second after the second event.
    [Fact]
    public void The_stage_door_stays_closed_until_the_next_land_is_ready()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        var door = new StageDoor();
        Scenes.Active.Add(door.Object);
        Headless.Run(5, .02);
        Assert.Equal((0, 0), (CountHalves(door), Gap(door)));

        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.Clear, 10, 11, false));
        Headless.Run(5, .02);
        Assert.Equal(2, CountHalves(door));
        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.Clear, 10, 11, true));
        Headless.Run(25, .02);
        Assert.Equal((2, 0), (CountHalves(door), Gap(door)));
        Headless.Run(60, .02);
        Assert.Equal(0, CountHalves(door));

        // After another login, no event reports that the land is ready. GameStart opens the door instead.
        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.EndRaid, 11, 11, false));
        Headless.Run(30, .02);
        Assert.Equal(2, CountHalves(door));
        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.GameStart, 11, 11, true));
        Headless.Run(80, .02);
        Assert.Equal((0, T.Timer.State.Default), (CountHalves(door), Dq.Timer.GetState()));
    }

    static IEnumerable<Engine.Image> VisibleHalves(StageDoor door) => door.Object.GetAll<Engine.Image>().Where(static half => half.Shown);
    static int CountHalves(StageDoor door) => VisibleHalves(door).Count();
    static int Gap(StageDoor door) => (int)VisibleHalves(door).Sum(static half => MathF.Abs(half.Object.Position.X));
}
