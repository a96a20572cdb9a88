using System.Text.Json.Serialization;
using Fake.DataAnnotations;

/// What the player has done since the beginning, counted for the server. play.counters lists it.
public partial class UserRecord
{
    [Key]
    [JsonPropertyOrder(-1)]
    public string? UserId { get; set; }
}

// The server keeps a life each, and all together.

public sealed class UserRecordLife0 : UserRecord;
public sealed class UserRecordLife1 : UserRecord;
public sealed class UserRecordLife2 : UserRecord;
public sealed class UserRecordTotal : UserRecord;
