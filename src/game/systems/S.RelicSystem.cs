using T.Relic;

namespace S;

public sealed partial class RelicSystem : Manager<RelicSystem>
{
    /// By type, nothing first; empty before play begins.
    readonly List<Gd.Relic.Relic> relics = new((int)RelicType.End);

    public bool CanSummon
    {
        get
        {
            if (relics.Count == 0) return false;
            var open = Dq.Ask.Relic.HasCount(UserData.RelicsValue, false);
            return open < Dq.Game.F.GetMaxRelicCount() && Storage.OrNull?.GameData is { } storage && storage.CanChangeVenus(-DataBase.Relic.SummonPrice(open + 1));
        }
    }

    public Gd.Relic.Relic? GetRelic(RelicType type) => (int)type >= 0 && (int)type < relics.Count ? relics[(int)type] : null;
}
