using T.SubId;

namespace Dq.Game;

// Texts for relics.
public static partial class F
{
    /// Returns a row for Say(LangRelic.Explain, GetRelicRow(...)), whose text changes with the language.
    public static int GetRelicRow(LangRelic value, T.Relic.RelicType relicType)
    {
        // In one edition, this relic has another effect and therefore another text.
        const int otherRow = 43;
        var hasOtherEffect = relicType == T.Relic.RelicType.AwakenPointUp && KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        return hasOtherEffect && value == LangRelic.Explain ? otherRow : (int)relicType;
    }
}
