/*
 * Looks up puzzle rows in a table kept under Kind.Db_Puzzle. PuzzleValue gives typed access
 * through Get and Set, and the nested Puzzle class searches the arrays of Tables.PuzzleValue on
 * demand.
 */
using static T.IDqData;

partial class DataBase
{
    public T.Db.Puzzle.Datas PuzzleValue { get => Get<T.Db.Puzzle.Datas>(Kind.Db_Puzzle); set => Set(Kind.Db_Puzzle, value); }

    public static void CheckVaild<TItem>(List<TItem> list, int max) { }

    public static class Puzzle
    {
        static T.Db.Puzzle.Datas Table => Tables.PuzzleValue;

        /// <summary>
        /// A linear search: the first row that matches both values wins, and no match gives the row
        /// type's default.
        /// </summary>
        public static T.Db.Puzzle.Thumbnail? GetThumbnail(T.Puzzle.ThumbnailType thumb, int index) =>
            Array.Find(Table.Thumbnails, t => t.Type == thumb && t.ThumbNailIndex == index);
        public static T.Db.Puzzle.Frame? GetFrame(T.Puzzle.FrameType frame, int index) =>
            Array.Find(Table.Frames, f => f.Type == frame && f.FrameIndex == index);
        public static T.Db.Puzzle.Achievement? GetAchievement(T.Puzzle.AchievementType achieve) =>
            Array.Find(Table.Achievements, a => a.AchievementType == achieve);
    }
}
