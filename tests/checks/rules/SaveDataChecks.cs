/*
 * Checks how progress is split into a client and a server part and put together again. Save
 * bundles nine records, made empty by New or filled by Full; Client and Server pack them, and the
 * Apply overloads write such data into another Save. DifferenceTo then names the properties that
 * still differ, which reveals a field lost on the way. Further tests check which part carries
 * which tasks and that missing values leave the records as they are.
 */
using T.Guardian;
using T.Server;
using T.Ud;
using Xunit;
using Ask = Dq.Ask;
using Kind = T.IDqData.Kind;
using Record = Records.Record;

namespace Checks;

/// The progress that client and server exchange besides whole records.
public class SaveDataChecks
{
    /// <summary>
    /// The delegate is called once for each kind and must return the record type that belongs to
    /// it, otherwise a cast throws while the fields are set up.
    /// </summary>
    sealed class Save(Func<Kind, Record> make)
    {
        internal readonly Achievements Achievements = (Achievements)make(Kind.Ud_Achievement);
        internal readonly Guardians Guardians = (Guardians)make(Kind.Ud_Guardian);
        internal readonly Map Map = (Map)make(Kind.Ud_Map);
        internal readonly Master Hero = (Master)make(Kind.Ud_Master);
        internal readonly Relics Relics = (Relics)make(Kind.Ud_Relic);
        internal readonly Storage Storage = (Storage)make(Kind.Ud_Storage);
        internal readonly SkillStorage Stones = (SkillStorage)make(Kind.Ud_SkillStorage);
        internal readonly CostumeState Costumes = (CostumeState)make(Kind.Ud_CostumeState);
        internal readonly Reprint Reprint = (Reprint)make(Kind.Ud_Reprint);

        /// <summary>
        /// The comparison covers the records listed here, and the fixed order pairs each one with
        /// its counterpart in the other Save.
        /// </summary>
        internal Record[] All => [Achievements, Guardians, Map, Hero, Relics, Storage, Stones, Costumes, Reprint];

        internal ClientSaveData Client() => Ask.Server.MakeClientSaveData(Achievements, Guardians, Map, Hero, Storage);
        internal ServerSaveData Server() =>
            Ask.Server.MakeServerSaveData(Achievements, Guardians, Map, Hero, Relics, Storage, Stones, Costumes, Reprint);
        internal void Apply(ClientSaveData? data) => Ask.Server.SetMakeClientSaveData(data, Achievements, Guardians, Map, Hero, Storage);
        internal void Apply(ServerSaveData? data) =>
            Ask.Server.SetMakeServerSaveData(data, Achievements, Guardians, Map, Hero, Relics, Storage, Stones, Costumes, Reprint);

        internal string[] DifferenceTo(Save other)
        {
            // Both records of a pair have the same type, so a property found on the first can be
            // read from the second. The static Equals compares boxed values by content and accepts
            // null. A name that differs in several records is listed once.
            var names =
                from pair in All.Zip(other.All)
                from property in FullSave.Properties(pair.First)
                where !Equals(property.GetValue(pair.First), property.GetValue(pair.Second))
                select property.Name;
            return [.. names.Distinct()];
        }
    }

    static Save New() => new(FullSave.New);
    static Save Full() => new(kind => FullSave.Fill(FullSave.New(kind)));

    [Fact]
    public void Client_and_server_data_together_contain_the_whole_save()
    {
        Save full = Full(), copy = New();
        // The trip through JSON also reveals values that get lost in the text. After this part,
        // area and gold still have their starting values 1 and 0, because they come with the
        // client part.
        copy.Apply(Dq.Json.ToObject<ServerSaveData>(Dq.Json.ToJson(full.Server())));
        Assert.Equal(
            (1, full.Map.CurrentStage, 0L, full.Storage.Ruby),
            (copy.Map.CurrentArea, copy.Map.CurrentStage, copy.Storage.Gold, copy.Storage.Ruby));
        copy.Apply(Dq.Json.ToObject<ClientSaveData>(Dq.Json.ToJson(full.Client())));
        // A new field must be in one of the two parts, or in this list if only backups contain it. Tasks and challenges do not use their
        // last places, and blessings are only sent with the whole record.
        Assert.Equal(
            ["UserId", "EventAchievementCount8", "EventAchievementStep8", "ChallengeMissionCount48", "ChallengeMissionStep48"],
            copy.DifferenceTo(full).Where(name => !name.StartsWith("BlessingLevel")));
    }

    [Fact]
    public void Client_and_server_data_contain_only_their_own_tasks()
    {
        var client = Full().Client();
        var server = Full().Server();
        // Lists the places that hold something. This relies on Full having filled the records with
        // values other than the default.
        static int[] Filled<TItem>(TItem[]? list) => [.. Enumerable.Range(0, list!.Length).Where(i => !Equals(list[i], default(TItem)))];
        Assert.Equal([1, 2], Filled(client.EventAchievementCount));
        // Range takes a start and a count, so these are the places 3 to 20, and the challenges
        // below are 1 and 7 to 47.
        Assert.Equal(Enumerable.Range(3, 18), Filled(server.EventAchievementsCount));
        Assert.Equal([2, 3, 4, 5, 6], Filled(client.ChallengeMissionCount));
        Assert.Equal([1, .. Enumerable.Range(7, 41)], Filled(server.ChallengeMissionCount));
        Assert.Equal((41, 31, C.Time.EndTime), (server.GuardiansRank!.Length, server.ReprintInfos!.Length, client.MasterSkillTime![0]));
    }

    [Fact]
    public void Unset_values_change_nothing()
    {
        Save full = Full(), copy = Full();
        copy.Apply(new ServerSaveData { MapIsAwakenGuardianBossStage = true });
        // A clear time of -2 must not reach the hero's record.
        copy.Apply(new ClientSaveData { MasterRaidClearTime = -2 });
        // The cast picks the overload for server data; null is accepted and changes nothing.
        copy.Apply((ServerSaveData?)null);
        copy.Apply(Ask.Server.MakeClientSaveData(null, null, null, null, null));
        Assert.Empty(copy.DifferenceTo(full));

        // Place n of an array belongs to field n: 4 goes to Rank1 and 7 to ReprintSeasonInfo1. The
        // 0 in front changes nothing, and neither do the places that these short arrays lack.
        copy.Apply(new ServerSaveData { MapIsAwakenGuardianBossStage = true, GuardiansRank = [0, 4], ReprintInfos = [0, 7] });
        Assert.Equal((Grade.Platinum, 7), (copy.Guardians.Rank1, copy.Reprint.ReprintSeasonInfo1));
        Assert.Equal(["Rank1", "ReprintSeasonInfo1"], copy.DifferenceTo(full));
    }
}
