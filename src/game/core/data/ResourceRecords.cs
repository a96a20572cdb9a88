using System.Text.Json.Nodes;

namespace KZ.T
{
    public interface Int32Key { int Key { get; } }
}

namespace KZ.ResourceData.K
{
    public enum State { Active, Hidden, Delete }
}

namespace KZ.ResourceData.T
{
    /// A row of a JSON list, with an id and an optional category (0 stands for none).
    public abstract class IResourceData : KZ.T.Int32Key
    {
        public int Id;
        public K.State State;
        public int Category, Priority;
        public int Key => Id;
        public abstract void SetByJson(JsonObject json);
        public abstract string GetString(string key);
    }
}
