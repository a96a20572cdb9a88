/*
 * Reacts to inventory, server and guardian events. A new stone is put into the focus fields of
 * UI.G and shown in GetItemWindow, while lessons are only collected in _lessons. ClosePopup calls
 * ShowPendingTutorial when the last window has closed, so a lesson does not start over an open
 * window.
 */
using KZ.Tutorial;
using T.Storage;
using Inventory = Gd.Storage.InventoryType;
using Skills = T.SkillStorage;

namespace ForemostUI;

// Shows new stones, and queues the lessons that some events start.
partial class ForemostUIScene
{
    void ShowItem(Inventory inventory, int id)
    {
        global::UI.G.FocusInventory = inventory;
        global::UI.G.FocusEquipId = id;
        // Sets the subject here because PopupOpen, unlike OnRequest, does not take one. The focus
        // fields, and the kind set by the callers, must be written first.
        Find(E.WindowType.GetItemWindow)!.About = global::UI.G.Subject;
        PopupOpen(E.WindowType.GetItemWindow);
    }

    void OnMagicStone(E.UpdateInventory e)
    {
        if (e.Kind != ChangeInventoryKind.AddItem) return;
        if (e.AddKind is not (AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2 or AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3))
            return;
        global::UI.G.FocusAddEquipKind = e.AddKind;
        ShowItem(Inventory.MagicStone, e.ChangedItemId);
    }

    void OnSealedStone(E.UpdateSealedInventory e)
    {
        if (e.Kind != ChangeSealedInventoryKind.AddItem) return;
        // A range test, so it depends on the order of the enum: both ends and all kinds between
        // them are shown.
        if (e.AddKind is < AddSealedInventoryItemKind.MakeNormalSealedStone or > AddSealedInventoryItemKind.GetSelectSealStoneBox) return;
        _lessons.Add(Tutorial.Step_26_봉인석_장착);
        global::UI.G.FocusAddSealedEquipKind = e.AddKind;
        ShowItem(Inventory.SealedStone, e.ChangedItemId);
    }

    void OnSkillStone(E.UpdateSkillInventory e)
    {
        // Kinds 1 to 5 are shown. Kind 0 or 6 returns here and adds no lesson either.
        if (e.Kind != Skills.ChangeInventoryKind.AddItem || (int)e.AddKind is < 1 or > 5) return;
        if (e.AddKind == Skills.AddInventoryItemKind.MakeNormalSkillStone) _lessons.Add(Tutorial.Step_24_스킬석_장착);
        global::UI.G.FocusAddSkillEquipKind = e.AddKind;
        ShowItem(Inventory.SkillStone, e.ChangedItemId);
    }

    void OnServerResponse(P.IRes? response)
    {
        switch (response)
        {
            // The ranking window would be empty.
            case P.GetRanking.Res { Result: not T.Server.Err.Success } when Top == E.WindowType.RankingWindow: Api.Popup.Close(); break;
            case P.StageChange_v2.Res { Type: T.Dq.StageChangeType.Rebirth }: Api.Popup.CloseAll(); break;
            // For skill stones, CurrentFreeRuby contains the stone's id.
            case P.SpecialEvent.Res { Result: T.Server.Err.Success, eventType: Dq.Ask.Server.EventType.스킬석_옵션_부여 } stone:
                global::UI.G.FocusAddSkillEquipKind = Skills.AddInventoryItemKind.GetSkillStoneBySkillBox_Grade1;
                ShowItem(Inventory.SkillStone, stone.CurrentFreeRuby);
                break;
        }
    }

    void OnGuardianChange(E.UpdateCash e)
    {
        if (e.Category != T.Cash.Category.Guardian) return;
        // Changing equipment counts only while a tutorial is in progress. The servant lesson below
        // has no such condition.
        if (e.Type == T.Cash.Type.Guardian_ChangeEquip && KZ.UI.UIKZMgr.IsProgressTutorial) _lessons.Add(Tutorial.Step_21_컨텐츠_개방_안내);
        if (e.Type == T.Cash.Type.Guardian_ServantGet) _lessons.Add(Tutorial.Step_12_서번트);
    }

    void ShowPendingTutorial()
    {
        if (_lessons.Count == 0) return;
        // Takes the lowest step first, whatever the order of the events, and only one per call.
        // The others wait until the windows have closed again.
        var first = _lessons.Min;
        _lessons.Remove(first);
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(first));
    }
}
