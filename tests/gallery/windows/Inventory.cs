/*
 * Registers one scene of the conversion gauge window for each ConvertType from Yggdrasil to
 * CostumePiece, setting two fixed gauge amounts and the type in focus as it is prepared.
 */
using Window = E.WindowType;

namespace Gallery;

sealed class InventoryScenes : SceneSet
{
    public InventoryScenes()
    {
        for (var kind = E.ConvertType.Yggdrasil; kind <= E.ConvertType.CostumePiece; kind++)
        {
            var chosen = kind;
            Add(kind == 0 ? "ConversionGageWindow" : $"ConversionGageWindow-{kind}", Foreground.OfPlayer(Window.ConversionGageWindow, () =>
            {
                (UserData.ServerValue.AwakenGage, UserData.ServerValue.SummonGage) = (32_150, 41_000);
                UI.G.FocusConvertType = chosen;
            }));
        }
    }
}
