using System.Text.Json.Nodes;
using T.Ud;

namespace T.Dq;

/// All records of a save, or those that a response contains.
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

/// The records that the client backs up, complete or only with their changes.
public sealed class AllUdJObject
{
    public JsonObject? Achievements, Guardians, Map, Master, Relics, Storage;
}
