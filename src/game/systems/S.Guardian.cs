using T.Guardian;

namespace S.GameSystem;

/// The guardians: their damage, their levels and their order in lists.
public sealed partial class Guardian : Manager<Guardian>
{
    /// By type, nobody first; empty before play begins.
    public List<Gd.Guardian.Guardian> GameDatas { get; } = new((int)GuardianType.End);

    public Gd.Guardian.Guardian? GetGameData(GuardianType type) => (int)type >= 0 && (int)type < GameDatas.Count ? GameDatas[(int)type] : null;

    public int GetTotalLevel => Sum(static guardian => guardian.Level);
    public int CrewCount => Sum(static guardian => guardian.IsGuardianCrew ? 1 : 0);
    public int PartyCount => Sum(static guardian => guardian.IsPartyMember ? 1 : 0);

    int Sum(Func<Gd.Guardian.Guardian, int> value)
    {
        var sum = 0;
        for (var i = 1; i < GameDatas.Count; i++) sum += value(GameDatas[i]);
        return sum;
    }

    /// Those after them are awakened in their own way.
    const int LastOfTheDraw = 30;

    public T.Result.Gurdian CanUseRandomAwakenGurdian
    {
        get
        {
            for (var i = 1; i <= LastOfTheDraw && i < GameDatas.Count; i++)
                if (GameDatas[i].Rank < Grade.Gold) return T.Result.Gurdian.Success;
            return T.Result.Gurdian.Fail_AllGuardiansAwakenHighestGrade;
        }
    }
}
