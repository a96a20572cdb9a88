namespace ForemostUI;

/// The order of the transcendence missions: first what waits to be claimed, last what is done.
public sealed class TranscendenceComparer : IComparer<int>
{
    public int Compare(int x, int y) => Place(x).CompareTo(Place(y));

    static (int Group, int Index) Place(int mission) => (Api.Query.Achievement.GetTranscendence(mission) is { Complete: true } ? 2 : Api.Query.Achievement.CanReward(mission) ? 0 : 1, mission);
}
