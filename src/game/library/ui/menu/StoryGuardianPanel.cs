/*
 * Creates a row for each guardian type, then fills the rows and shows those of open guardians.
 */
using MainUI;
using T.Guardian;

namespace ForemostUI;

/// A list of the hired guardians, to open their short tales.
public sealed class StoryGuardianPanel : PopupPanel
{
    StoryGuardianItem[] _listItems;

    protected override Element Layout() => _content = Scroll([.. _listItems = Each<StoryGuardianItem>((int)GuardianType.End - 1)]);

    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        for (var i = 0; i < _listItems.Length; i++)
        {
            // Types start at 1, so row 0 holds type 1. Closed guardians are hidden, not removed,
            // which keeps this mapping intact.
            _listItems[i].SetData((GuardianType)(i + 1));
            _listItems[i].Shown = UserData.GuardiansValue.GetIsOpen(i + 1);
        }
        yield return Pause.Frame;
        Setting = true;
    }
}
