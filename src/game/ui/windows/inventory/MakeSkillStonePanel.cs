using T.SkillStorage;

namespace ForemostUI;

/// The skill stones that the alchemists know how to make.
public sealed class MakeSkillStonePanel()
    : ConvertPanel(static () => [ .. Each((int)SkillType.End - 1, static i => new MakeSkillStoneItem((SkillType)(i + 1))) ]);
