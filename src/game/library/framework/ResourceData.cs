using System.Text.Json;

namespace KZ.K
{
    /// The types of values in a ResourceData.
    public enum Union
    {
        None, Bool, Int32, Uint32, Int64, Float, Double, String,
        BoolArray, Int32Array, Uint32Array, Int64Array, FloatArray, DoubleArray, StringArray,
        BoolList, Int32List, Uint32List, Int64List, FloatList, DoubleList, StringList, End,
    }
}

namespace KZ.T
{
    /// A named value of one of the types in Union.
    public sealed class ResourceData : StringKeyOld
    {
        static readonly Type?[] s_types =
        [
            null, typeof(bool), typeof(int), typeof(uint), typeof(long), typeof(float), typeof(double), typeof(string),
            typeof(bool[]), typeof(int[]), typeof(uint[]), typeof(long[]), typeof(float[]), typeof(double[]), typeof(string[]),
            typeof(List<bool>), typeof(List<int>), typeof(List<uint>), typeof(List<long>), typeof(List<float>), typeof(List<double>),
            typeof(List<string>),
        ];

        public K.Union UnionKind;
        public object? _object;

        /// Sets the value. Arrays and lists are not copied.
        public void Set<TValue>(TValue value)
        {
            var kind = System.Array.IndexOf(s_types, typeof(TValue));
            if (kind < 0) throw new ArgumentException($"ResourceData does not support values of type {typeof(TValue)}");
            UnionKind = (K.Union)kind;
            _object = value;
        }

        /// Takes the value of another ResourceData. If that was read from JSON, its value still has to be converted.
        internal void Set(ResourceData other)
        {
            UnionKind = other.UnionKind;
            _object = other._object is JsonElement text && s_types[(int)UnionKind] is { } type ? text.Deserialize(type) : other._object;
        }
    }

    /// Values by name. Callers that often need the same name pass a slot number as `index`, which saves the search.
    public sealed class ResourceDatas
    {
        public bool _isSorted;
        public List<ResourceData> DataList = [];

        /// The position in DataList that was last found for each slot.
        readonly List<int> _dataIndexList = [];

        /// Returns the position of a name, which is valid until a name is added. A missing name is added without a value. An `index` of -1
        /// means no slot.
        public int GetDataIndex(string key, int index)
        {
            if (index >= 0 && index < _dataIndexList.Count)
            {
                var cached = _dataIndexList[index];
                if (cached < DataList.Count && DataList[cached].Key == key) return cached;
            }
            if (!_isSorted) Collections.F.SortString(DataList);
            _isSorted = true;
            var found = Collections.F.BinarySearch(DataList, key);
            if (found < 0)
            {
                _isSorted = false;
                found = DataList.Count;
                DataList.Add(new() { Key = key });
            }
            if (index < 0) return found;
            while (_dataIndexList.Count <= index) _dataIndexList.Add(0);
            return _dataIndexList[index] = found;
        }

        public ResourceData GetByDataIndex(int dataIndex) => DataList[dataIndex];
        public List<string> keys() => [.. DataList.Select(data => data.Key)];

        public void AddOrReplace(ResourceData resData) => DataList[GetDataIndex(resData.Key, -1)] = resData;
        public void AddOrReplace<TValue>(string key, TValue value, int index) => Find(key, index).Set(value);

        public void SetFromJson(string jsonText)
        {
            foreach (var data in Json.F.ToObject<ResourceDatas>(jsonText).DataList) Find(data.Key, -1).Set(data);
        }

        public bool GetBoolean(string key, int index) => (bool)Value(key, index);
        public int GetInt32(string key, int index) => Value(key, index) is var value && value is long wide ? (int)wide : (int)value;
        public uint GetUInt32(string key, int index) => Value(key, index) is var value && value is long wide ? (uint)wide : (uint)value;
        public long GetInt64(string key, int index) => (long)Value(key, index);
        public float GetFloat(string key, int index) => Value(key, index) is var value && value is double wide ? (float)wide : (float)value;
        public double GetDouble(string key, int index) => (double)Value(key, index);
        public string? GetString(string key, int index) => (string?)Find(key, index)._object;

        public bool[]? GetBooleanArray(string key, int index) => (bool[]?)Find(key, index)._object;
        public int[]? GetInt32Array(string key, int index) => (int[]?)Find(key, index)._object;
        public uint[]? GetUInt32Array(string key, int index) => (uint[]?)Find(key, index)._object;
        public long[]? GetInt64Array(string key, int index) => (long[]?)Find(key, index)._object;
        public float[]? GetFloatArray(string key, int index) => (float[]?)Find(key, index)._object;
        public double[]? GetDoubleArray(string key, int index) => (double[]?)Find(key, index)._object;
        public string[]? GetStringArray(string key, int index) => (string[]?)Find(key, index)._object;

        public List<bool>? GetBooleanList(string key, int index) => (List<bool>?)Find(key, index)._object;
        public List<int>? GetInt32List(string key, int index) => (List<int>?)Find(key, index)._object;
        public List<uint>? GetUInt32List(string key, int index) => (List<uint>?)Find(key, index)._object;
        public List<long>? GetInt64List(string key, int index) => (List<long>?)Find(key, index)._object;
        public List<float>? GetFloatList(string key, int index) => (List<float>?)Find(key, index)._object;
        public List<double>? GetDoubleList(string key, int index) => (List<double>?)Find(key, index)._object;
        public List<string>? GetStringList(string key, int index) => (List<string>?)Find(key, index)._object;

        ResourceData Find(string key, int index) => DataList[GetDataIndex(key, index)];
        object Value(string key, int index) => Find(key, index)._object ?? throw new InvalidOperationException($"\"{key}\" has no value");
    }
}
