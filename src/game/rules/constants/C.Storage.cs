public static partial class C
{
    public static partial class Storage
    {
        /// The places of the mailbox: for the player's mail, for special mail, and all.
        public const int EndUserMsgBox = 50, EndSpecialMsgBox = 10, EndMsgBox = EndUserMsgBox + EndSpecialMsgBox;

        /// What lies in an empty place of the mailbox.
        public static readonly int NotExistMsgId = Api.Id.ToId(T.Server.Msg.None, T.Server.MsgPurpose.None, T.Server.MsgExprirationKind.None, 0);

        /// What lies in an empty place for stones.
        public static readonly T.Db.Equipment.Equipment gNotHasEquipment = new();
    }
}
