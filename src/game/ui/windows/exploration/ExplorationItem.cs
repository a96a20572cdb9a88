/*
 * Shows one place of ExplorationWindow.ExplorationArray and lets the player fill or empty it. The
 * base class compares the place with the displayed servant in OnFrame, so writing to the array is
 * enough to make the row stale. The button sends servant 0 to empty a filled place, or switches to
 * the panel for choosing a servant. While the party is away, a compass replaces the button.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Ask = Dq.Ask.Adventure;

namespace ForemostUI;

/// A row for one place of an exploration party, empty or with a servant.
public sealed class ExplorationItem(int place) : ExplorerItem
{
    Image _sign;
    Element _isAdeventure;

    static bool IsAway => Ask.IsAdventuring(global::UI.G.FocusAdventureKind, UserData.ServerValue);

    /// Empty places are hidden while the party is away.
    public override bool IsListed => Servant > 0 || !IsAway;

    protected override int Servant => ExplorationWindow.ExplorationArray[place];

    protected override Element Buttons() => Layers([
        _button = Button(ButtonClick, [_sign = Image(Sign.Plus).Square(Sizes.Sign)]),
        _isAdeventure = Icon(Art.Compass).At(Spot.Centre),
    ]).Wide(Sizes.Detail).Tall(Sizes.Portrait);

    protected override void OnCreate()
    {
        if (place < 3) _button.Named($"Tuto_Explor_Bottom{place + 1}");
    }

    protected override void SetMenu()
    {
        base.SetMenu();
        _isAdeventure.Shown = IsAway;
        _button.Shown = !IsAway;
    }

    protected override void Show(int id, Grade grade, int level)
    {
        _sign.Picture = id > 0 ? Sign.Minus : Sign.Plus;
        if (id > 0)
        {
            base.Show(id, grade, level);
            return;
        }
        // An empty place has no servant to look up, so it gets a neutral picture, frame and texts
        // instead of those from base.Show.
        _image.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanel__IconUnknown, 0);
        SetFrame(Grade.Normal);
        _nameText.Text = Say(Common.서번트);
        SetLevel(-1);
        _infoText.Text = Say(Common.Choose);
    }

    protected override void ButtonClick()
    {
        PlayClickSound(Servant == 0);
        if (Servant > 0) Api.Events.AddEvent(E.RequestServantSelect.GetFromPool(0, place));
        else if (Api.Query.Guardian.SelectServantCount < 1) Api.Popup.ShowDialog(E.ConfirmPopupType.CantChooseServant);
        else
        {
            // Set before the switch, because SelectServantItem sends this index along with the
            // chosen servant.
            ExplorationWindow.ExplorationIndex = place;
            Api.Events.AddEvent(E.SelectMenu.GetFromPool(1));
        }
    }
}
