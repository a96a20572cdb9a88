namespace T.Option;

// How saves and the rest of the game name it.
partial record Language
{
    public SupportLanguge Kind { get; } = Enum.Parse<SupportLanguge>(Code);

    /// Null for one that the game does not speak.
    public static Language? Of(SupportLanguge kind) => Array.Find(All, language => language.Kind == kind);
}
