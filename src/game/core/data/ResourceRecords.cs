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
    /// Something that a project describes in JSON: a row with a number, and with a category if that is not 0.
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
