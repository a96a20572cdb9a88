using System.Text.Json.Nodes;
using T.Ud;

namespace T.Dq;

/// The whole records of a save, or those that an answer of the server brings.
public sealed class AllUd
{
    public Achievements? Achievements;
    public Guardians? Guardians;
    public Ud.Map? Map;
    public Ud.Master? Master;
    public Relics? Relics;
    public Ud.Storage? Storage;
    public Ud.SkillStorage? SkillStorage;
    public CostumeState? CostumeState;
    public Reprint? Reprint;
}

/// The records that the client backs up, each whole or only what changed.
public sealed class AllUdJObject
{
    public JsonObject? Achievements, Guardians, Map, Master, Relics, Storage;
}
