/*
 * Handles the account entries of the options: coupons, mail to the support, saving, linking,
 * logging out and deleting. Redeeming sends a request and shows its errors inside the coupon
 * panel, while the account entries mostly open a dialog whose buttons do the real work. SaveData
 * keeps the time of the last successful save on the disk, to limit how often the server is asked.
 */
using System.Globalization;
using T.Lang.UI;
using T.Server;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

partial class OptionWindow
{
    const string SaveTime = "SaveTime", Title = "Wandlight";
    const int SecondsBetweenSaves = 60, GuestIdLength = 6;

    void UseCoupon()
    {
        Api.Popup.Click();
        var code = _coupon.Value.Trim();
        // A code of nothing but spaces is empty after Trim, and is refused without a request. A
        // missing response is treated as an unknown coupon.
        if (code == "") ShowCouponError(Say(CheckCoupon.잘못된_쿠폰입니다));
        else Server.Request(
            P.Packet.UseCoupon, code, () => P.UseCoupon.Req.GetFromPool(code),
            response => OnRedeemed(response?.Result ?? Err.UnKnownCoupon));
    }

    void OnRedeemed(Err result)
    {
        if (result != Err.Success)
        {
            ShowCouponError(result switch
            {
                Err.UnKnownCoupon => Say(CheckCoupon.잘못된_쿠폰입니다),
                Err.AlreadyUseCoupon => Say(CheckCoupon.이미_사용한_쿠폰입니다),
                Err.NotEnoughUserMsgBox => Say(AlertMessage.우편함_슬롯이_부족합니다),
                _ => Say(AlertMessage.알_수_없는_오류가_발생했습니다),
            });
            return;
        }
        // Also clears the typed code and the old error.
        InputCoupon(false);
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Post, UserData.Server.HaveMessage);
        Api.Popup.ShowDialog(Confirm.CouponReward);
    }

    /// <summary>
    /// Restarts the timer, so that a second error stays for its full time even if the first is
    /// still visible. OnFrame hides it again.
    /// </summary>
    void ShowCouponError(Text error)
    {
        _alertMessage.Text = error;
        _alertMessage.Shown = true;
        _showTime = 0;
        _coupon.Focus();
    }

    /// Opens a mail to the support. Characters in the player's name are escaped. A guest's id is shortened, because anybody who knows it
    /// can use the account.
    static void SendEmail()
    {
        Api.Popup.Click();
        var account = UserData.ServerValue;
        var id = account.UserId ?? "";
        // An id of 10 characters keeps its last 6; one of 6 or fewer stays whole.
        if (IsGuest && id.Length > GuestIdLength) id = id[^GuestIdLength..];
        var subject = Uri.EscapeDataString($"[{Title}] Contact Us");
        var body = Uri.EscapeDataString($"UserID : {id}, NickName : {account.NickName}");
        Device.Browser.Open($"mailto:{Links.SupportMail}?subject={subject}&body={body}");
    }

    /// Saves the account on the server, but at most once in SecondsBetweenSaves.
    static void SaveData()
    {
        Api.Popup.Click();
        const DateTimeStyles utc = DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal;
        // If no time is stored or it is unreadable, last becomes DateTime.MinValue, so the save
        // goes ahead.
        DateTime.TryParse(Api.Disk.GetString(SaveTime, ""), CultureInfo.InvariantCulture, utc, out var last);
        // The absolute difference matters if the clock was set back: a stored time that is an hour
        // ahead does not block saving for that hour. Within 60 seconds the player sees the success
        // dialog, but nothing is sent.
        if (Math.Abs((Dq.UtcClock.Now - last).TotalSeconds) <= SecondsBetweenSaves)
        {
            Api.Popup.ShowDialog(Confirm.SavedSuccessFully);
            return;
        }
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_CallBack, 0, static saved =>
        {
            // Stored after a success alone, so a failed save can be repeated at once.
            if (saved) Api.Disk.SetString(SaveTime, Dq.UtcClock.Now.ToString("o", CultureInfo.InvariantCulture));
            Api.Popup.ShowDialog(saved ? Confirm.SavedSuccessFully : Confirm.UnknownErr);
        });
    }

    static void LinkBtn()
    {
        Api.Popup.Click(IsGuest);
        if (IsGuest) Api.Popup.Open(E.WindowType.SelectLoginWindow);
        else Api.Popup.ShowDialog(Confirm.LinkedAccount);
    }

    /// Warns guests that they lose their account. If the player also has another account, the guest is remembered, and there is no warning.
    static void LogOut()
    {
        Api.Popup.Click();
        Api.Popup.ShowDialog(IsGuest && !Api.LogInManager.HasOthers ? Confirm.GuestLogin : Confirm.Logout);
    }

    static void DeleteAccount()
    {
        Api.Popup.Click();
        Api.Popup.ShowDialog(Confirm.DeleteAccount);
    }
}
