using System.Text.Json.Serialization;
using Fake.DataAnnotations;

/// What the player has done since the beginning, counted for the server. play.counters lists it.
public partial class UserRecord
{
    [Key]
    [JsonPropertyOrder(-1)]
    public string? UserId { get; set; }
}
