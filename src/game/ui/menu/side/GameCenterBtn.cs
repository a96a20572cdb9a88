namespace MainUI;

/// The platform of other machines, which shows its lists by itself.
public sealed class GameCenterBtn() : PlatformBtn(Dq.Game.F.RightBtnKind.GameCenter);
