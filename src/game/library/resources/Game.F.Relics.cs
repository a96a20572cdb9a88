/*
 * Looks up a relic's text, with GetRelicRow turning the relic type into the index.
 */
using T.SubId;

namespace Dq.Game;

partial class F
{
    public static string GetRelicText(LangRelic value, T.Relic.RelicType relicType) => R.Lang.Text(value, GetRelicRow(value, relicType));
}
