using System.Text.Json.Serialization;
using Fake.DataAnnotations;

/// Counts what the player has done since the first start, for the server. The counters are listed in play.counters.
public partial class UserRecord
{
    [Key]
    [JsonPropertyOrder(-1)]
    public string? UserId { get; set; }
}
