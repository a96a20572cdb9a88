// The server keeps a life each, and all together.

public sealed class UserRecordLife0 : UserRecord;
public sealed class UserRecordLife1 : UserRecord;
public sealed class UserRecordLife2 : UserRecord;
public sealed class UserRecordTotal : UserRecord;
