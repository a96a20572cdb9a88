/*
 * Turns the text of one user record into an object and back, through Dq.Json. The Create methods
 * with a type in their name go straight to the parser, while CreateFromJson first looks its type
 * argument up in s_types.
 */
namespace Utl;

/// Converts single records from and to JSON, for tools.
public static class Ud
{
    /// <summary>
    /// A record type that is not in this list makes CreateFromJson return null without reading the
    /// text. The test is for the exact type, so a subclass of a listed type does not pass.
    /// </summary>
    static readonly Type[] s_types = [
        typeof(T.Ud.Master), typeof(T.Ud.Guardians), typeof(T.Ud.Achievements), typeof(T.Ud.Relics), typeof(T.Ud.Map), typeof(T.Ud.Storage),
    ];

    public static T.Ud.Master CreateMasterFromJson(string text) => Dq.Json.ToObject<T.Ud.Master>(text);
    public static T.Ud.Guardians CreateGuardiansFromJson(string text) => Dq.Json.ToObject<T.Ud.Guardians>(text);
    public static T.Ud.Achievements CreateAchievementsFromJson(string text) => Dq.Json.ToObject<T.Ud.Achievements>(text);
    public static T.Ud.Relics CreateRelicsFromJson(string text) => Dq.Json.ToObject<T.Ud.Relics>(text);
    public static T.Ud.Map CreateMapFromJson(string text) => Dq.Json.ToObject<T.Ud.Map>(text);
    public static T.Ud.Storage CreateStorageFromJson(string text) => Dq.Json.ToObject<T.Ud.Storage>(text);

    /// Returns null for types other than these six.
    public static TRecord? CreateFromJson<TRecord>(string text) where TRecord : class =>
        s_types.Contains(typeof(TRecord)) ? Dq.Json.ToObject<TRecord>(text) : null;

    public static string MakeJsonFormatFromObject(object value) => Dq.Json.ToJson(value);
    /// <summary>
    /// Neither writer looks at s_types, so they also take types for which CreateFromJson returns
    /// null.
    /// </summary>
    public static string MakeJsonFormat<TValue>(TValue value) where TValue : notnull => Dq.Json.ToJson(value);
}
