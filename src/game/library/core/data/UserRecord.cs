// Statistics for each life of a player, and for the total. The game uses only their base class.

public sealed class UserRecordLife0 : UserRecord;
public sealed class UserRecordLife1 : UserRecord;
public sealed class UserRecordLife2 : UserRecord;
public sealed class UserRecordTotal : UserRecord;
