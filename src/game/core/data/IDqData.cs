using System.Text.Json.Nodes;
using T.Dq;

namespace T;

/// Base class of the game's data: the records of a player's save, the tables and the settings. The kind is the index in DqData.
public abstract partial class IDqData(IDqData.Kind kind)
{
    Kind _kind = kind;
    bool _isChanged;

    public Kind GetKind() => _kind;
    public void ResetChanged() => _isChanged = false;

    /// Copies the values of another object of the same class.
    public virtual void Assign(IDqData rhs, AssignPolicy policy) => _kind = rhs._kind;

    /// Returns the values that differ from an older copy.
    public virtual JsonObject? GetChangeDatas(IDqData before) => null;

    /// Applies changes that come from GetChangeDatas or the server.
    public virtual void SetChangeDatas(JsonObject changeData) { }

    public enum Kind
    {
        None,
        Ud_Min, Ud_Achievement, Ud_Guardian, Ud_Master, Ud_Map, Ud_Relic, Ud_Storage, Ud_SkillStorage, Ud_CostumeState,
        Ud_Post, Ud_Reprint, Ud_Server, Ud_Puzzle, Ud_End,
        UdPiece_Min, UdPiece_Master, UdPiece_Guardian, UdPiece_Relic, UdPiece_Achievement, UdPiece_Storage, UdPiece_End,
        Db_Min, Db_Achievement, Db_Common, Db_Guardian, Db_Map, Db_Master, Db_Relic, Db_Storage, Db_Equipment,
        Db_Story, Db_Rebirth, Db_Server, Db_Puzzle, Db_End,
        DbPiece_Min, DbPiece_Achievement, DbPiece_Guardian, DbPiece_Map, DbPiece_Master, DbPiece_Relic, DbPiece_Storage,
        DbPiece_Equipment, DbPiece_Story, DbPiece_Store, DbPiece_Puzzle, DbPiece_End,
        Global_Min, Global_Client, Global_End,
        Ranking_Min, Ranking_ClearStage, Ranking_Raid, Ranking_UserDetail, Ranking_MyInfo, Ranking_Puzzle, Ranking_Mission, Ranking_End,
        RankingPiece_Min, RankingPiece_ClearStage, RankingPiece_Raid, RankingPiece_UserDetail,
        RankingPiece_Puzzle, RankingPiece_Mission, RankingPiece_End,
        End,
    }
}
