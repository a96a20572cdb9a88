using System.Reflection;

namespace UI;

/// What G points at in this moment. Whoever opens later, or is agreed to, keeps it: what is pointed at meanwhile is not meant for him.
public sealed class Subject
{
    /// By their names. A picture of the screen would only fill the memory.
    static readonly FieldInfo[] s_fields = [.. typeof(G).GetFields().Where(static field => field.Name != nameof(G.FocusScreenshot)
        && (field.Name.StartsWith("Focus") || field.Name.StartsWith("Gacha") || field.Name is nameof(G.PartySkillId) or nameof(G.MiniGameType) or nameof(G.RewardRune)))];

    readonly object?[] _values = Array.ConvertAll(s_fields, static field => field.GetValue(null));

    /// G points at it again.
    public void Return()
    {
        for (var i = 0; i < s_fields.Length; i++) s_fields[i].SetValue(null, _values[i]);
    }
}
