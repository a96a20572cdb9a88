namespace MainUI;

/// Used instead of GoogleBtn on devices with another platform.
public sealed class GameCenterBtn() : PlatformBtn(Dq.Game.F.RightBtnKind.GameCenter);
