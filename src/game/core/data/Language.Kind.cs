namespace T.Option;

// Adds the enumeration that saves and the rest of the game use.
partial record Language
{
    public SupportLanguge Kind { get; } = Enum.Parse<SupportLanguge>(Code);

    /// Returns null if the game has no texts in this language.
    public static Language? Of(SupportLanguge kind) => Array.Find(All, language => language.Kind == kind);
}
