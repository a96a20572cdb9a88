using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// Texts about relics, with the decimals of the values cut off.
static class RelicTexts
{
    public static Text Effect(Gd.Relic.Relic relic, double value)
    {
        var effect = Say(LangRelic.Explain, Dq.Game.F.GetRelicRow(LangRelic.Explain, relic.Type));
        return InBrackets(effect.With(Math.Truncate(value)));
    }

    public static Text Bonus(Gd.Relic.Relic relic) => Say(Common.EnchantBonus).With(Dq.Ask.Relic.RelicRebirthDPS((int)relic.Type));
}
