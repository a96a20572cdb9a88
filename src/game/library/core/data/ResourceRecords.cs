using System.Text.Json.Nodes;

namespace KZ.ResourceData.K
{
    public enum Storage { None, LocalDisk, AWS_S3 }
}

namespace KZ.ResourceData.T
{
    /// All rows of a kind, sorted by id.
    public abstract class IDatas
    {
        public K.Storage Storage;

        /// The indices of the rows in each category. Category 0 is unused.
        public List<int>[] Categories = [];
        public List<IResourceData> List = [];

        /// True if Categories does not contain all rows yet.
        public bool IsAdd = true;
        public int MaxCategory;

        public abstract IResourceData Create();
        public abstract void SetDefaultJObject(JsonObject json);
        public abstract JsonObject? GetDefaultJObject();
        public abstract int GetTypeAtIndex();
        public abstract void SetTypeAtIndex(int index);
    }
}

namespace KZ.ResourceData
{
    /// The rows of all kinds, and the names of the kinds.
    public static class D
    {
        public static T.IDatas[] Datas = [];
        public static string[] TypeText = [];
    }

    public static class F
    {
        const int MaxCategories = 100;

        public static T.IDatas FindDataByTypeText(string typeText) => D.Datas[System.Math.Max(0, Array.IndexOf(D.TypeText, typeText))];

        public static T.IResourceData? FindDataById(T.IDatas datas, int id) =>
            Collections.F.BinarySearch(datas.List, id) is >= 0 and var index ? datas.List[index] : null;
        public static bool IsExistId(T.IDatas datas, int id) => FindDataById(datas, id) is not null;

        /// Returns a row by its index in a category, or in the whole list for category 0.
        public static T.IResourceData? GetDataByIndex(T.IDatas datas, int category, int index)
        {
            if (category == 0) return index >= 0 && index < datas.List.Count ? datas.List[index] : null;
            if (category < 0 || category >= datas.Categories.Length) return null;
            var rows = datas.Categories[category];
            // The categories may still have the indices of a longer list.
            return index >= 0 && index < rows.Count && rows[index] < datas.List.Count ? datas.List[rows[index]] : null;
        }

        public static int GetLength(T.IDatas datas, int category)
        {
            ResetCategory(datas);
            if (category == 0) return datas.List.Count;
            return category > 0 && category < datas.Categories.Length ? datas.Categories[category].Count : 0;
        }

        public static int GetCategoryLength(T.IDatas datas)
        {
            ResetCategory(datas);
            return datas.Categories.Length;
        }

        public static void ResetCategory(T.IDatas datas)
        {
            if (!datas.IsAdd) return;
            datas.IsAdd = false;
            datas.MaxCategory = System.Math.Max(-1, datas.List.Select(row => row.Category).DefaultIfEmpty(-1).Max());
            if (datas.MaxCategory > MaxCategories) return;
            datas.Categories = [.. Enumerable.Range(0, datas.MaxCategory + 1).Select(_ => new List<int>())];
            for (var index = 0; index < datas.List.Count; index++)
                if (datas.List[index].Category > 0) datas.Categories[datas.List[index].Category].Add(index);
        }

        /// Inserts a row, sorted by id. A row without an id gets the next one.
        public static void AddNewValue(T.IDatas datas, T.IResourceData record)
        {
            if (record.Id == 0) record.Id = NextId(datas);
            var index = datas.List.FindLastIndex(row => row.Id <= record.Id) + 1;
            datas.List.Insert(index, record);
            datas.IsAdd = true;
        }

        public static void AddOrUpdate(T.IDatas datas, T.IResourceData record)
        {
            if (record.Id > 0 && Collections.F.BinarySearch(datas.List, record.Id) is >= 0 and var index)
            {
                datas.List[index] = record;
                return;
            }
            record.Id = NextId(datas);
            datas.List.Add(record);
            datas.IsAdd = true;
        }

        public static T.IResourceData CreateDatas(T.IDatas datas)
        {
            var record = datas.Create();
            if (datas.GetDefaultJObject() is { } defaults) record.SetByJson(defaults);
            AddNewValue(datas, record);
            return record;
        }

        /// Replaces all rows by those of a JSON text. "Default" has their common values, "Links" the values that differ in each row.
        public static void MakeListByListDefaultFormat(T.IDatas datas, string jsonText)
        {
            var text = Json.F.Parse(jsonText);
            if (text["Default"] is not JsonObject defaults) throw new FormatException("Default가 없다");
            if (text["Links"] is not JsonArray links) throw new FormatException("Links 없다");
            datas.List.Clear();
            datas.IsAdd = true;
            datas.SetDefaultJObject(defaults);
            foreach (var own in links.OfType<JsonObject>())
            {
                var record = datas.Create();
                record.SetByJson(defaults);
                record.SetByJson(own);
                AddNewValue(datas, record);
            }
        }

        static int NextId(T.IDatas datas) => datas.List is [.., var last] ? last.Id + 1 : 1;
    }
}
