// The server's statistics: one class for each life, and one for the total.

public sealed class UserRecordLife0 : UserRecord;
public sealed class UserRecordLife1 : UserRecord;
public sealed class UserRecordLife2 : UserRecord;
public sealed class UserRecordTotal : UserRecord;
