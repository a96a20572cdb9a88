using T.Guardian;
using T.SkillStorage;
using Xunit;
using Kind = E.EnemyDamageKind;

namespace Checks;

/// The party has two members, in the first two of its five places. The cut-in of each attack ends immediately.
public class PartyChecks : ManagerTest
{
    const GuardianType One = (GuardianType)1, Two = (GuardianType)2;

    static int Stone(SkillType type, int level) => Api.Id.ToId(type, level, false);

    protected override void Prepare()
    {
        base.Prepare();
        Dq.RandomNumbers.Source = new FixedRandom(0);
        var party = UserData.SkillStorageValue;
        foreach (var (place, type) in (ReadOnlySpan<(int, GuardianType)>)[(0, One), (1, Two)])
        {
            UserData.GuardiansValue.SetIsOpen(type, true);
            UserData.GuardiansValue.SetLevel(type, 10);
            party.SetPartyMember(place, type);
        }
        party.SetEquipSkillStone(0, Stone(SkillType.난격, 10));
    }

    public PartyChecks()
    {
        TestEvents.Listen((E.PlaySkillStoneCutIn _) => Api.Process.SendSignal(C.SkillStorage.CunInSignal));
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Headless.Run(2, .001);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Headless.Run(2, .001);
    }

    public override void Dispose()
    {
        Dq.RandomNumbers.Source = Random.Shared;
        base.Dispose();
    }

    List<Kind> Turns => [.. Hits.Select(hit => hit.Kind).Where(kind => kind != Kind.Guardian)];

    static void Wait(double seconds) => Headless.Run((int)Math.Round(seconds * 10), .1);

    /// One turn takes 24 seconds. The barrage continues during the turn of the next member, who has no stone.
    [Fact]
    public void Party_members_attack_in_turn()
    {
        Wait(23.8);
        Assert.Empty(Turns);
        Wait(2);
        Assert.Equal([Kind.SkillStoneCountinuous], Turns);
        Wait(20.2);
        Assert.Equal(6, Turns.Count);
        Wait(4);
        Assert.Equal(Kind.SkillStoneDefault, Turns[^1]);
        Wait(72);
        Assert.Equal(7, Turns.Count);
    }
}
