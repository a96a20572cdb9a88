using MainUI;
using Equip = Utl.Resource.Icon.Equip;
using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

/// A row for a stone: its picture with a button that locks it, its name and effect, and one or two more buttons.
public abstract class StoneMenuItem(Inventory type) : MenuWindowItem
{
    Image _frame, _icon, _engraveS, _lock, _itemGrade;
    Element _lockBtn;
    Label _wpLevel;
    Paragraph _title;

    (int Stone, int Worn, int Stage) _shown = (-1, -1, -1);

    protected Inventory Type => type;
    protected bool IsEmpty => !Dq.Ask.Equip.IsValidEquipId(StoneId);
    protected abstract int StoneId { get; }

    /// True if an arrow shows whether the stone is better than the one that the guardian wears.
    protected virtual bool Compares => false;

    /// False for stones that the player does not own yet.
    protected virtual bool HasLock => false;
    protected virtual string LockName => "Lock";

    protected bool IsLocked(int stone) => type == Inventory.MagicStone ? Api.Id.EquipIdToIsLock(stone) : Api.Id.SealedIdToIsLock(stone);

    protected override Element Picture() => Layers([
        FramedIcon(Sizes.Portrait, _frame = Image(), null, _icon = Image(), engrave: _engraveS = Image()),
        _lockBtn = Slot(EquipLock, [_lock = Image().Square(Sizes.Badge)])
            .Square(Sizes.Sign).At(Spot.TopRight, Sizes.TinyGap, -Sizes.TinyGap).Named(LockName),
    ]);

    protected override Element Lines() => Column(0, [
        Row(Sizes.SmallGap, [
            _title = Paragraph().As(Styles.Caption).ToLeft().Grow(),
            .. type == Inventory.MagicStone ? [Stat(_itemGrade = Image(), _wpLevel = Small())] : (Element[])[],
        ]),
        _infoText = Paragraph().As(Styles.Badge).ToLeft(),
    ]).Grow();

    protected override void SetEventRegiste(T.GameObjectEvents events) => events
        .Registe((E.UpdateInventory _) => MarkStale())
        .Registe((E.UpdateSealedInventory _) => MarkStale())
        .Registe((E.UpdateSkillInventory _) => MarkStale())
        // The names of stones are plain strings, which do not change with the language.
        .Registe((E.ChangeLanguage _) =>
        {
            _shown = (-1, -1, -1);
            MarkStale();
        });

    protected override void SetMenu()
    {
        if (!SetIfChanged(ref _shown, (StoneId, Compares ? UI.G.GuardianEquipId : 0, Api.Query.Stage.CurrentStage))) return;
        Equip.SetIcon(type, StoneId, _icon, _frame, _engraveS, null);
        // For a worn stone, the text also shows how much of its power counts at this stage.
        var isWorn = type == Inventory.MagicStone && !Compares;
        // An empty place has a dash for its level.
        Equip.SetText(
            type, StoneId, IsEmpty ? null : _wpLevel, _title, isWorn ? null : _infoText,
            _itemGrade, IsEmpty ? _wpLevel : null, isWorn ? _infoText : null, Compares);
        // An empty place has no name, so that its explanation is centred.
        _title.Shown = !IsEmpty || type == Inventory.MagicStone;
        _lockBtn.Shown = HasLock && !IsEmpty;
        (_lock.Picture, _lock.Alpha) = IsLocked(StoneId) ? (Art.Lock, 1) : (Art.Unlock, .6f);
        ShowStone();
    }

    /// Override it to update the buttons.
    protected virtual void ShowStone() { }

    protected virtual void EquipLock() { }
}
