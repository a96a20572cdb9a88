using KZ.App.K;
using T.Db.Guardian;
using T.Guardian;
using T.Unit;
using Type = T.Unit.Type;

namespace GameLobby;

/// Finds and shows the background that belongs to a character in a costume.
public static class AlbumBg
{
    /// Seconds to wait while another thread draws the picture.
    const float DrawingSeconds = .1f;

    static Publisher Edition => KZ.App.Act.Publisher;

    /// False for editions in which no costume has its own background.
    static bool HasCostumeBackgrounds => Edition is Publisher.QuorvulGames or Publisher.Sarvo;

    /// True if the costume has its own background. Others use that of another costume of their season.
    public static bool HasOwn(SpecialCostume costume) => costume.SpecialCostumeType switch
    {
        SpecialCostumeType.Limit or SpecialCostumeType.SpecialGuardianCostume => costume.MatchedSeason == -1,
        SpecialCostumeType.GameCoin => Edition switch
        {
            Publisher.QuorvulGames => (costume.UnitIndex, costume.CostumeIndex) is (3, 2) or (17, 4) or (18, 2) or (20, 4),
            Publisher.Sarvo => (costume.UnitIndex, costume.CostumeIndex) is (4, 3),
            _ => false,
        },
        SpecialCostumeType.RaidGrade1 => Edition == Publisher.QuorvulGames && costume is { UnitIndex: 22 or 5, CostumeIndex: 6 },
        _ => false,
    };

    /// Returns the guardian and costume whose background belongs to the unit in this costume. (0, 0) is the default background. Null if
    /// there is none.
    public static (GuardianType Guardian, int Costume)? Of(IUnit unit, int costume)
    {
        if (unit.UnitType() == Type.마스터) return (Edition, costume) switch
        {
            (Publisher.QuorvulGames, 4) => ((GuardianType)23, 4),
            (Publisher.QuorvulGames, 5) => ((GuardianType)5, 6),
            (Publisher.QuorvulGames, 6) => ((GuardianType)7, 8),
            (Publisher.Sarvo, 2) => ((GuardianType)23, 2),
            _ => (0, 0),
        };
        var table = DataBase.Instance!.GuardiansValue;
        if (costume >= C.CostumeState.StartCostumeIndex)
        {
            if (table.GetSpecialCostume(Type.가디언, unit.UnitIndex(), costume) is not { } worn) return null;
            if (Edition == Publisher.QuorvulGames
                && worn is { UnitIndex: 26, CostumeIndex: 6, SpecialCostumeType: SpecialCostumeType.GameCoin })
                return ((GuardianType)20, 4);
            if (!HasCostumeBackgrounds || !HasOwn(worn))
                return FindBackgroundCostume(table, worn) is { } other ? ((GuardianType)other.UnitIndex, other.CostumeIndex) : null;
        }
        return ((GuardianType)unit.UnitIndex(), costume);
    }

    static SpecialCostume? FindBackgroundCostume(Guardians table, SpecialCostume costume)
    {
        var isOfRaid = HasCostumeBackgrounds
            && costume is { MatchedSeason: -1, SpecialCostumeType: SpecialCostumeType.RaidGrade1 or SpecialCostumeType.RaidGrade2 };
        var season = isOfRaid ? costume.Season : costume.MatchedSeason;
        return season == -1 ? null : table.GetSpecialCostume(costume.MatchedType, season);
    }

    /// A routine that shows a background. It ends when the picture is visible.
    public static IEnumerator<Pause> Show(int id, Image image)
    {
        if (id is 0 or -1) id = Api.Id.AlbumGuardianBgResourceId(0, 0, true);
        R.LoadResource.BgSpriteRequest(id)?.Prepare();
        yield return Pause.Seconds(DrawingSeconds);
        for (var load = AssetBundleManager.SetAlbumBgSpriteToImage(id, image); load.MoveNext();) yield return load.Current;
    }
}
