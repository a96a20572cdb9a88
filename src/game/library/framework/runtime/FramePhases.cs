using KZ.Game.K;
using KZ.OrvoShare;

namespace KZ.Client;

/// Sets the current phase of the frame.
public sealed class FrameStarter : KZBehaviour_A_FU_U_LU<FrameStarter>
{
    protected override void KZ_OnEventRegiste() { }

    protected override void KZ_Awake()
    {
        Start(ReportState(Pause.Frame, FrameState.Coroutine));
        Start(ReportState(Pause.EndOfFrame, FrameState.EndFrameCoroutine));
    }

    protected override void KZ_FixedUpdate() => Game.F.ChangeFrameState(FrameState.BeforeUpdate);
    protected override void KZ_Update() => Game.F.ChangeFrameState(FrameState.Update);
    protected override void KZ_LateUpdate() => Game.F.ChangeFrameState(FrameState.LateUpdate);

    static IEnumerator<Pause> ReportState(Pause pause, FrameState state)
    {
        while (true)
        {
            yield return pause;
            Game.F.ChangeFrameState(state);
        }
    }
}

public sealed record LastUpdateFunctionInfo(int Order, Action Updater) : IComparable<LastUpdateFunctionInfo>
{
    public int CompareTo(LastUpdateFunctionInfo? other) => Order.CompareTo(other?.Order ?? int.MinValue);
}

/// Counts the frames, and calls the registered functions at the end of each frame, the lowest order first.
public sealed class FrameEnder : KZBehaviour_A<FrameEnder>
{
    public List<LastUpdateFunctionInfo> LastUpdateFunctionInfos { get; } = [];

    /// Registers a function. It is ignored if it is registered already, for example after a change of scenes.
    public static void AddLastUpdateFunctionInfoAndSort(int order, Action updater)
    {
        var infos = Instance.LastUpdateFunctionInfos;
        var info = new LastUpdateFunctionInfo(order, updater);
        if (infos.Contains(info)) return;
        infos.Add(info);
        infos.Sort();
    }

    protected override void KZ_OnEventRegiste() { }
    protected override void KZ_Awake() => Start(EndFrames());

    IEnumerator<Pause> EndFrames()
    {
        while (true)
        {
            yield return Pause.EndOfFrame;
            Game.F.ChangeFrameState(FrameState.EndFrameCoroutine);
            Game.F.IncreareCurrentFrame();
            foreach (var info in LastUpdateFunctionInfos) info.Updater();
        }
    }
}
