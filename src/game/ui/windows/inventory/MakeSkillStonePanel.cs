using T.SkillStorage;

namespace ForemostUI;

/// Lists the skill stones that can be made.
public sealed class MakeSkillStonePanel()
    : ConvertPanel(static () => [.. Each((int)SkillType.End - 1, static i => new MakeSkillStoneItem((SkillType)(i + 1)))]);
