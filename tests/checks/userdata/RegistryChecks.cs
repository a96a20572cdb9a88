using T;
using Xunit;
using Kind = T.IDqData.Kind;

namespace Checks;

public class RegistryChecks
{
    [Fact]
    public void DqData_has_an_unchanged_object_for_each_stored_kind()
    {
        int[] kept = [.. Enumerable.Range(2, 12), .. Enumerable.Range(23, 12), 49];
        Assert.Equal(kept, Enumerable.Range(0, (int)Kind.End).Where(kind => DqData.Get((Kind)kind) != null));
        Assert.All(kept, kind =>
            Assert.Equal(((Kind)kind, false), (DqData.Get((Kind)kind)!.GetKind(), DqData.Get((Kind)kind)!.GetIsChanged())));
    }

    [Fact]
    public void A_saved_account_is_loaded_without_its_access_token()
    {
        foreach (var kind in FullSave.Kinds)
        {
            var current = DqData.Get(kind)!;
            current.Assign(FullSave.Fill(FullSave.New(kind)), T.Dq.AssignPolicy.Full);
            if (current is T.Ud.Server server) server.AccessToken = "secret";
            DqData.SaveAtDisk(kind);
            var text = Api.Disk.GetString($"T.Ud.{current.GetType().Name}.json", "");
            Assert.DoesNotContain("secret", text);

            current.Assign(FullSave.New(kind), T.Dq.AssignPolicy.Full);
            DqData.GetInfo(current)!.SetByJsonText(current, text);
            var full = FullSave.Fill(FullSave.New(kind));
            Assert.Equal(
                FullSave.Properties(full).Select(property => property.Name == "AccessToken" ? "" : property.GetValue(full)),
                FullSave.Properties(full).Select(property => property.GetValue(current)));

            DqData.DeleteAtDisk(kind);
            Assert.Equal("none", Api.Disk.GetString(Casting.TypeToDiskKey(current.GetType()), "none"));
            current.Assign(FullSave.New(kind), T.Dq.AssignPolicy.Full);
        }
    }

    sealed class Piece() : IDqData(Kind.UdPiece_Storage);

    [Fact]
    public void A_changed_piece_marks_its_record_as_changed()
    {
        var piece = new Piece();
        piece.MakeChangedTrue();
        Assert.Equal((false, true), (piece.GetIsChanged(), DqData.Get(Kind.Ud_Storage)!.GetIsChanged()));
        DqData.Get(Kind.Ud_Storage)!.ResetChanged();
        Assert.Null(DqData.GetInfo(piece));
    }

    [Theory]
    [InlineData(Kind.Db_Min, "")]
    [InlineData(Kind.Db_Achievement, "Achievement.json")]
    [InlineData(Kind.Db_Puzzle, "Puzzle.json")]
    [InlineData(Kind.Db_End, "")]
    public void Tables_map_to_their_files(Kind kind, string file) => Assert.Equal(file, Casting.TypeToSimpleDiskkKey(kind));
}
