/*
 * Sends randomly filled requests of each packet kind from UpdateSealedStone up to End, and
 * collects internal errors and negative balances. CreateValue picks a value by the type of a
 * field, reflection writes it into the request, and FindNegativeBalances inspects the account
 * after each response. The tries of one kind share an account, so the effects of earlier requests
 * add up.
 */
using System.Reflection;
using Xunit;

namespace Checks;

public class RandomRequestChecks : ServerTest
{
    /// <summary>
    /// 0 and 1 are listed twice, so each is drawn in 2 of 18 cases.
    /// </summary>
    static readonly int[] s_edgeNumbers = [int.MinValue, -1, 0, 0, 1, 1, 2, 3, 5, 7, 10, 30, 39, 41, 60, 100, 10_000, int.MaxValue];

    const int Tries = 20;

    /// <summary>
    /// An enum gets a number from -1 to 19 in seven of eight cases and an edge number otherwise, so
    /// undefined members occur, too. A long is doubled half of the time after the cast, which takes
    /// int.MaxValue to 4,294,967,294, beyond the range of int. Types without a case give null.
    /// </summary>
    static object? CreateValue(Type type, Random random) =>
        type.IsEnum ? Enum.ToObject(type, random.Next(8) == 0 ? s_edgeNumbers[random.Next(s_edgeNumbers.Length)] : random.Next(-1, 20))
        : type == typeof(int) ? s_edgeNumbers[random.Next(s_edgeNumbers.Length)]
        : type == typeof(long) ? (long)s_edgeNumbers[random.Next(s_edgeNumbers.Length)] * random.Next(1, 3)
        : type == typeof(float) ? (float)s_edgeNumbers[random.Next(s_edgeNumbers.Length)]
        : type == typeof(bool) ? random.Next(2) == 0
        : type == typeof(string) ? (random.Next(5) switch { 0 => null, 1 => "", 2 => "GU_nobody", 3 => "Ada", _ => new string('x', 500) })
        : type == typeof(DateTime) ? Clock.UtcNow.AddDays(random.Next(-1000, 1000))
        : type == typeof(int[]) ? new int[random.Next(5)]
        : type == typeof(T.Dq.GameStoreInfo) ? s_offers[random.Next(s_offers.Length)]
        : null;

    /// <summary>
    /// The last offer shows how the server treats a negative price.
    /// </summary>
    static readonly T.Dq.GameStoreInfo[] s_offers = [
        .. C.Raid.CurrentStoreList,
        .. C.Raid.ServantStoreList,
        .. C.MiniGame.StoreList,
        .. C.Store.SpecialCostumeList,
        .. C.ReprintDungeon.ItemStoreList,
        new() { Price = -5, Count = 3 },
    ];

    /// Returns the names of all balances below 0.
    string FindNegativeBalances()
    {
        var profile = Me.Profile;
        var storage = Me.Storage;
        (string Name, long Amount)[] goods =
        [
            ("gold", storage.Gold),
            ("rubies", storage.Ruby),
            ("paid rubies", storage.PayedRuby),
            ("Venus", storage.Venus),
            ("fruit", storage.Fruit),
            ("coins", profile.MiniGameMoney),
            ("emeralds", profile.MemoryPiece),
            ("sapphires", profile.Sapphire),
            ("mana crystals", profile.Reinforcement),
            ("runes", profile.Rune),
            ("star dust", profile.StarDust),
            ("Ymir potions", profile.TranscendenceStone),
            ("sealed crystals", profile.SealedCrystal),
            ("souls", profile.GuardianSoul),
            ("energy", profile.AnotherMomentum),
            ("coupons", profile.CostumePiece),
            ("seeds", profile.ServantPotion),
            ("gauge", profile.AwakenGage),
            ("summon gauge", profile.SummonGage),
            ("amethysts", Me.Seasons.ReprintMoney),
            ("ancient runes", Dq.Ask.User.GetAncientRuneCount(profile)),
            ("Baldr potions", Dq.Ask.User.GetBaldrPotion(profile)),
            ("sources of life", Dq.Ask.User.GetSourceOfLife(profile)),
        ];
        // A pair is printed as (gold, -5). An empty string means that no balance is negative.
        return string.Join(", ", goods.Where(static item => item.Amount < 0));
    }

    [Fact]
    public void Random_requests_cause_no_internal_errors_and_no_negative_balances()
    {
        var random = new Random(7);
        // The set drops equal messages from repeated tries.
        var errors = new SortedSet<string>();
        for (var kind = P.Packet.UpdateSealedStone; kind < P.Packet.End; kind++)
        {
            // Reflection separates a nested type from its outer type with a plus sign.
            var type = typeof(P.IReq).Assembly.GetType($"P.{kind}+Req")!;
            for (var i = 0; i < Tries; i++)
            {
                if (i == 0) AddAccount(Gallery.Accounts.WithEverything());
                var req = (P.IReq)Activator.CreateInstance(type)!;
                // If CreateValue gives null, the field keeps its initial value or becomes null
                // with equal chance, so the server meets both.
                foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
                    if (CreateValue(field.FieldType, random) is { } value) field.SetValue(req, value);
                    else if (random.Next(2) == 0) field.SetValue(req, null);
                // These follow the random values, which could otherwise overwrite the identity and
                // the order of the request.
                req.UserId = User;
                req.Token = Token;
                req.PacketOrder = ++Order;
                // Messages collected below must belong to this request alone.
                Headless.Errors.Clear();
                var response = System.Text.Json.Nodes.JsonNode.Parse(Host.Server.Handle(kind, Dq.Json.ToJson(req)))!;
                if (FindNegativeBalances() is { Length: > 0 } negative) errors.Add($"{kind}: {negative}");
                // This result marks an internal error here. The first four lines of the log are
                // enough to find its place.
                if ((int)response["Result"]! == (int)T.Server.Err.CantConnentToServer)
                    errors.Add($"{kind}: {string.Join(" ", string.Join(" ", Headless.Errors).Split('\n').Take(4))}");
            }
        }
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }
}
