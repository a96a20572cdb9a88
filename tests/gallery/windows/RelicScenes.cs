/*
 * Registers scenes for the relic window and for the enchant and upgrade windows that belong to it.
 * Each scene supplies a callback that sets the global focus, and where needed changes the user's
 * relic data, to select what the window is about. The private Add wraps window and callback as a
 * player's scene, while the newcomer's scene is built separately and handed over complete.
 */
using T.Relic;
using Window = E.WindowType;

namespace Gallery;

sealed class RelicScenes : SceneSet
{
    /// <summary>
    /// Separate relics for separate states: the lock and the rebirth flag are set on 5 and 6, never
    /// on the one that the plain scenes focus.
    /// </summary>
    const RelicType Plain = (RelicType)4, Locked = (RelicType)5, Enchanted = (RelicType)6;

    public RelicScenes()
    {
        Add("RelicWindow", Window.RelicWindow, static () => UI.G.FocusRelicType = Plain);
        Add("RelicWindow-summoned", Window.RelicWindow, static () =>
        {
            UI.G.FocusRelicType = Plain;
            // Queues three messages, with the amounts 10, 20 and 30.
            for (var i = 1; i < 4; i++) Api.Events.AddEvent(E.UsedMsg.GetFromPool(T.Server.Msg.루비, 10 * i));
        });
        Add("RelicWindow-first-day", Foreground.OfNewcomer(Window.RelicWindow, static () => UI.G.FocusRelicType = RelicType.MasterRelic));
        Add("RelicWindow-locked", Window.RelicWindow, static () =>
        {
            Dq.Ask.Relic.SetLock(UserData.RelicsValue, (int)Locked, true);
            UI.G.FocusRelicType = Locked;
        });
        Add("RelicWindow-enchanted", Window.RelicWindow, static () => Enchant(Enchanted));
        Add("RelicEnchantWindow", Window.RelicEnchantWindow, static () =>
        {
            UI.G.FocusRelicType = Plain;
            // Asks for the maximum level instead of naming a number, so the scene still shows a
            // relic at its limit if that limit changes.
            Dq.Ask.Relic.SetLevel(UserData.RelicsValue, (int)Plain, Dq.Ask.Relic.MaxLevel((int)Plain, false));
        });
        Add("RelicUpgradeWindow", Window.RelicUpgradeWindow, static () =>
        {
            UI.G.FocusRelicType = Plain;
            UI.G.FocusUpgradeType = UI.UpgradeType.Relic;
        });
        Add("RelicUpgradeWindow-blessing", Window.RelicUpgradeWindow, static () =>
        {
            UI.G.FocusBlessing = T.Master.BlessingKind.ReaperTimeDecrease;
            UI.G.FocusUpgradeType = UI.UpgradeType.Blessing;
        });
        Add("RelicUpgradeWindow-stone", Window.RelicUpgradeWindow, static () =>
        {
            UI.G.FocusEquipId = Api.Id.ToId((T.SkillStorage.SkillType)3, 6, false);
            UI.G.FocusUpgradeType = UI.UpgradeType.SkillStone;
        });
    }

    /// <summary>
    /// Sets the rebirth flag and focuses the same relic, so the caller has only to open a window
    /// afterwards.
    /// </summary>
    internal static void Enchant(RelicType type)
    {
        Dq.Ask.Relic.SetRebirth(UserData.RelicsValue, (int)type, true);
        UI.G.FocusRelicType = type;
    }

    void Add(string name, Window window, Action prepare) => Add(name, Foreground.OfPlayer(window, prepare));
}
