using T.Lang.UI;
using T.Map.Stage;
using Request = E.ForceAreaMoveRequest;
using StageQuery = Api.Query.Stage;

namespace MainUI;

/// Challenges the boss, or gives up the current battle: the boss, a raid, a warp or a past season.
public sealed class ChallengeBtn : Behaviour
{
    Button _challenge, _giveUp;

    /// True if the button challenges the boss, false if it gives up.
    bool _challengeBoss;

    protected override Element Layout() => Layers([
        _challenge = Button(Say(Common.도전), ButtonClick),
        _giveUp = StopButton(Say(Common.포기), ButtonClick).Hidden(),
    ]).Named("Tuto_ChallengeBtn");

    public void SetButton(bool value) => (_challengeBoss, _challenge.Shown, _giveUp.Shown) = (value, value, !value);

    public void ButtonClick() => ChallengeOrGiveUp(_challengeBoss);

    internal static void ChallengeOrGiveUp(bool forBoss)
    {
        var battle = StageQuery.Special;
        if (battle != SpecialBattle.None) Api.Popup.ShowDialog(battle.QuitDialog);
        else if (forBoss) Api.Events.AddEvent(Request.GetFromPool(Request.RequestKind.ChallengeBoss, true));
        else if (Api.Query.Map.IsStageOrAreaMoving) return;
        else Api.Events.AddEvent(battle.CreateEndRequest(isTimeOver: false));
        Api.Popup.Click();
    }
}
