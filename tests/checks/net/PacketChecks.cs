/*
 * Checks the packet classes without sending anything: a response keeps its defaults where the
 * server leaves values out, is only accepted for its own kind of request, and a request is written
 * under its field names. Requests come from pools, so a value found in one may stem from an
 * earlier call.
 */
using System.Text.Json.Nodes;
using Xunit;

namespace Checks;

public class PacketChecks
{
    /// <summary>
    /// The plus sign separates a nested type in reflection names, as in P.Login+Req. A kind without
    /// such a class gives null here, and the test then fails in Activator.
    /// </summary>
    static Type Of(P.Packet kind, string part) => typeof(P.IReq).Assembly.GetType($"P.{kind}+{part}")!;

    /// The server may leave out unchanged values.
    [Fact]
    public void An_empty_response_leaves_all_balances_unchanged()
    {
        for (var kind = P.Packet.VersionCheck; kind < P.Packet.End; kind++)
        {
            var response = ((P.IReq)Activator.CreateInstance(Of(kind, "Req"))!).ParseRes("{}");
            Assert.Equal(
                (kind, T.Server.Err.Success, -1, -1L),
                (response.Packet, response.Result, response.EventAchievementIndex, response.EventAchievementCount));
            // Login has passed the check above, but its Current fields are not held to -1.
            if (kind == P.Packet.Login) continue;
            foreach (var field in response.GetType().GetFields())
                if (field.Name.StartsWith("Current") && field.FieldType == typeof(int))
                    Assert.True(field.GetValue(response) is -1, $"{kind}.{field.Name}");
        }
    }

    /// Otherwise its default values would set the player's stage to 0.
    [Fact]
    public void A_response_to_another_kind_of_request_is_ignored()
    {
        // Both reads get the same bytes, so only the kind of the request can make the second one
        // null.
        var response = System.Text.Encoding.UTF8.GetBytes(Dq.Json.ToJson(new P.SetComment.Res()));
        Assert.NotNull(Server.Read(P.SetComment.gReq, response));
        Assert.Null(Server.Read(P.StageChange_v2.gReq, response));
    }

    [Fact]
    public void A_request_is_written_with_the_names_of_its_fields()
    {
        var text = Dq.Json.ToJson(P.VersionCheck.Req.GetFromPool(C.ApkVersion, T.Server.LoginPlatform.Android));
        var keys = JsonNode.Parse(text)!.AsObject();
        Assert.Equal(
            ["ApkVersion", "CurrentFruit", "CurrentRuby", "CurrentVenus", "LoginPlatform", "Packet", "PacketOrder", "Token", "UserId"],
            keys.Select(pair => pair.Key).Order(StringComparer.Ordinal));
        Assert.Equal(2, (int)keys["LoginPlatform"]!);
    }

    /// Fields that GetFromPool does not set keep their last values.
    [Fact]
    public void GetFromPool_uses_the_same_object_again()
    {
        P.MakeSealedStone.Req.GetFromPool(T.Guardian.GuardianSkillType.None + 3, 4);
        var request = P.MakeSealedStone.Req.GetFromPool((T.Storage.StoreItemType)17);
        // The second call passes only the type 17, so the level 4 must come from the first.
        Assert.Equal((17, 0, 4), ((int)request.MakeType, (int)request.SkillType, request.MakeLevel));
        var gacha = P.OpenGacha.Req.GetFromPool(T.Server.GachaType.SeasonCostume, 10);
        Assert.Equal((39, 60), ((int)gacha.SpecialGuardianType, gacha.SeasonInt));
    }
}
