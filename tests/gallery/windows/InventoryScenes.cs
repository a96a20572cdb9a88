/*
 * Registers scenes of the conversion, inventory and alchemy windows. Most go through the private
 * Add, which hands Foreground.OfPlayer a step that first writes fixed amounts into the shared
 * UserData and then runs the scene's own action. The first-day scene calls Foreground.OfNewcomer
 * directly and so gets none of these amounts.
 */
using Make = UI.AlchemyMakeType;
using Window = E.WindowType;

namespace Gallery;

sealed class InventoryScenes : SceneSet
{
    static readonly int s_stone = Api.Id.ToId(T.Storage.Equip.일반마석, 40, false, 0);

    static T.Ud.Server Account => UserData.ServerValue;

    public InventoryScenes()
    {
        for (var kind = E.ConvertType.Yggdrasil; kind <= E.ConvertType.CostumePiece; kind++)
        {
            // A for loop has one variable for all its rounds, so the lambda needs this copy.
            // Without it, each scene would focus the value that follows CostumePiece.
            var chosen = kind;
            Add(kind == 0 ? "ConversionGageWindow" : $"ConversionGageWindow-{kind}", Window.ConversionGageWindow, () =>
                UI.G.FocusConvertType = chosen);
        }
        Add("InventoryWindow", Window.InventoryWindow, static () => { });
        Add("InventoryWindow-full", Window.InventoryWindow, static () =>
        {
            var bag = UserData.StorageValue;
            // Fills the slots from 0 to size - 1, so none is left empty. Slot 0 already holds the
            // same stone from Add.
            for (var i = 0; i < Dq.Ask.Storage.GetCurrentInventorySize(bag); i++) bag.SetInventory(i, s_stone);
        });
        Add("InventoryWindow-first-day", Foreground.OfNewcomer(Window.InventoryWindow, static () => { }));
        Add("InventoryUpgradeWindow", Window.InventoryUpgradeWindow, static () => { });
        Add("AlchemyWindow", Window.AlchemyWindow, static () => { });
        // The trailing pair is a tap position, which leads from the same prepared window to
        // another of its pages.
        Add("AlchemyWindow-seals", Window.AlchemyWindow, static () => { }, (110, 330));
        Add("AlchemyWindow-skills", Window.AlchemyWindow, static () => { }, (510, 330));
        Add("MakeAlchemyWindow", Window.MakeAlchemyWindow, static () => UI.G.FocusMakeType = Make.NormalSealedStone);
        Add("MakeAlchemyWindow-rare", Window.MakeAlchemyWindow, static () => UI.G.FocusMakeType = Make.HighQualitySealedStone);
        Add("MakeAlchemyWindow-better", Window.MakeAlchemyWindow, static () =>
        {
            UI.G.PartySkillId = Api.Id.ToId((T.SkillStorage.SkillType)3, 7, false);
            UI.G.FocusMakeType = Make.UpgradeSkillStone;
        });
        Add("SelectSealedStoneWindow", Window.SelectSealedStoneWindow, static () =>
        {
            UI.G.FocusInventory = Gd.Storage.InventoryType.SealedStone;
            UI.G.FocusItemLevel = 5;
        });
        Add("SelectSealedStoneWindow-skill", Window.SelectSealedStoneWindow, static () =>
        {
            UI.G.FocusInventory = Gd.Storage.InventoryType.SkillStone;
            UI.G.FocusItemLevel = 7;
        });
    }

    /// Adds a scene in which the player has all materials for alchemy.
    void Add(string name, Window window, Action prepare, params (float, float)[] taps) => Add(name, Foreground.OfPlayer(window, () =>
    {
        Account.AwakenGage = 32_150;
        Account.SummonGage = 4_100;
        Account.Rune = 14;
        Account.GuardianSoul = 76;
        Account.Reinforcement = 340;
        Account.SealedCrystal = 62;
        Account.TranscendenceStone = 120;
        UserData.StorageValue.SetInventory(0, s_stone);
        // Runs after the shared amounts are written, so a scene's own values win over them.
        prepare();
    }, 60, taps));
}
