using static Wandlight.Layout.Colours;

namespace Wandlight.Recipes;

enum Race { None, Angel, Demon, Robot, Cat, Raccoon, Bear, Wolf, Fox, Spirit, Dragon, Human, Fairy, Reaper }

enum ThingPlace { None, Hat, Hand, Air, Chest, Ear, Ears }

/// The face in a picture of 256 pixels: the point between the eyes, half their distance, and the upper end of hair or hat.
/// Bust is false for full figures. Open and Mouth are false if the eyes or the mouth are covered. The finished picture is enlarged by Size.
readonly record struct Head(float X, float Y, float Eyes, float Top, bool Bust = true, bool Open = true, bool Mouth = true, float Size = 1);

/// A character with a name. Kind selects the pictures for costumes, by sex and skin. If it is empty, all costumes have the same picture.
sealed record Person(
    string Picture, string Kind, string Clothes, string Second, Race Race, string Element, string Thing, ThingPlace ThingPlace);

static class People
{
    internal const string Fire = "#FF6B4B", Water = "#3FA9FF", Forest = "#4CCB74", Light = "#FFD25A", Shadow = "#A86BFF";

    public static readonly Person Pirel = new("pirel", "man-d", "#39A0F5", "#FFD84A", Race.Human, Light, "", ThingPlace.None);

    /// In the order of their numbers, which start at 1.
    public static readonly Person[] Guardians =
    [
        new("sigrun", "woman-e", "#F2B632", "#FFFFFF", Race.Angel, Light, "", ThingPlace.None),
        new("lusid", "man-c", "#B9A2F2", "#5D4AB8", Race.Angel, Shadow, "marks/pillow#FFD6E6", ThingPlace.Air),
        new("lucifer", "man-b", "#FFFFFF", "#FFC83D", Race.Angel, Light, "star", ThingPlace.Air),
        new("woman-d-hero", "woman-d", "#E8574A", "#F7E3A1", Race.Angel, Fire, "marks/feather-wing", ThingPlace.Ears),
        new("woman-d-farmer", "woman-d", "#FF8A1F", "#5FA046", Race.Demon, Forest, "tangerine", ThingPlace.Hat),
        new("lawrence", "man-b", "#4B2E83", "#F2A7C3", Race.Demon, Shadow, "teapot", ThingPlace.Hat),
        new("aimel", "woman-c", "#C2185B", "#FFD34D", Race.Demon, Fire, "marks/hoop", ThingPlace.Ear),
        new("liliel", "woman-b", "#4A2F66", "#E0457B", Race.Demon, Shadow, "cookie", ThingPlace.Hand),
        new("man-b-astronaut", "man-b", "#F2F5FA", "#2E9BFF", Race.Robot, Light, "marks/beam#6BD0FF", ThingPlace.Hand),
        new("roid", "man-b", "#8A3A2E", "#FF4B4B", Race.Robot, Fire, "marks/beam#FF7B6B", ThingPlace.Hand),
        new("emily", "woman-b", "#45C9A5", "#FFF3D6", Race.Robot, Water, "abacus", ThingPlace.Chest),
        new("woman-c-student", "woman-c", "#F2B632", "#6B4FD0", Race.Cat, Forest, "crayon", ThingPlace.Hand),
        new("woman-b-detective", "woman-b", "#C7A27A", "#5E6B8C", Race.Raccoon, Shadow, "", ThingPlace.None),
        new("woman-e-cook", "woman-e", "#FFF7E8", "#D9482B", Race.Bear, Fire, "star", ThingPlace.Hat),
        new("edan", "man-c", "#1F5A40", "#B8C4D6", Race.Wolf, Water, "wood", ThingPlace.Air),
        new("selion", "man-d", "#E8503A", "#FFC23D", Race.Spirit, Fire, "fire", ThingPlace.Hat),
        new("ellaim", "woman-b", "#35C4C0", "#F7A6C9", Race.Spirit, Water, "key", ThingPlace.Hand),
        new("paracel", "man-b", "#E9F7E0", "#8C5AD9", Race.Spirit, Forest, "bubbles", ThingPlace.Hat),
        new("gaia", "woman-b", "#6FAE5C", "#F2D06B", Race.Spirit, Forest, "herb", ThingPlace.Hat),
        new("sylpheed", "woman-b", "#8FD3FF", "#FFFFFF", Race.Spirit, Light, "ribbon", ThingPlace.Hat),
        new("orfeo", "", "#2F9E7E", "#A8E6B8", Race.Dragon, Light, "marks/harp", ThingPlace.Hand),
        new("eleanor", "woman-c", "#6B3FA0", "#49E0D0", Race.Dragon, Shadow, "marks/fork", ThingPlace.Hand),
        new("antea", "woman-f", "#FFFFFF", "#FF7F6B", Race.Dragon, Water, "leaf", ThingPlace.Chest),
        new("man-e-pilot", "man-e", "#24407A", "#F2C14E", Race.Human, Water, "feather", ThingPlace.Hat),
        new("ariel", "woman-d", "#6E8BE0", "#FFFFFF", Race.Human, Light, "chestnut", ThingPlace.Air),
        new("woman-b-artist", "woman-b", "#E0559A", "#37B4E8", Race.Human, Shadow, "die", ThingPlace.Ear),
        new("rael", "man-e", "#7A5236", "#C8504B", Race.Human, Forest, "open-book", ThingPlace.Hat),
        new("cecily", "woman-d", "#F0436B", "#7CC66B", Race.Fairy, Forest, "tulip", ThingPlace.Hat),
        new("philia", "woman-b", "#FFD23F", "#5AA9E6", Race.Fairy, Light, "bluebell", ThingPlace.Ears),
        new("man-c-elf", "man-c", "#4E8B4F", "#E98A4B", Race.Fairy, Water, "shield#5FC96B", ThingPlace.Hand),
        new("titania", "woman-e", "#7B4FD6", "#FFE27A", Race.Fairy, Shadow, "sparkles", ThingPlace.Air),
        new("alley", "woman-b", "#FF7BA5", "#FFF1D6", Race.Dragon, Fire, "cake", ThingPlace.Hand),
        new("eckart", "man-d", "#F2B632", "#A8243C", Race.Demon, Fire, "bottle", ThingPlace.Chest),
        new("michael", "man-c", "#5AA9E6", "#FFFFFF", Race.Angel, Light, "gloves#FFFFFF", ThingPlace.Hand),
        new("irene", "woman-b", "#E0453C", "#2A2156", Race.Robot, Fire, "rocket", ThingPlace.Air),
        new("arcane", "", "#B49BFF", "#4B3A8F", Race.Spirit, Shadow, "eyes", ThingPlace.Air),
        new("miho", "", "#8E5BD0", "#FFE27A", Race.Fox, Shadow, "speech", ThingPlace.Air),
        new("woman-f-singer", "woman-f", "#FF6FA8", "#FFE27A", Race.Human, Light, "sparkles", ThingPlace.Air),
        new("vesper", "woman-b", "#3B3F73", "#9BE7FF", Race.Reaper, Shadow, "eye", ThingPlace.Air),
        new("edward", "man-d", "#22263F", "#C9D3E8", Race.Reaper, Light, "tray", ThingPlace.Hand),
    ];

    /// Senagel, Nazar, Tizi and Richard.
    public static readonly Person[] Story =
    [
        new("senagel", "", "#FFFFFF", "#FFD84A", Race.Angel, Light, "jar", ThingPlace.Hand),
        new("woman-b-vampire", "woman-b", "#2A2156", "#39B5F5", Race.Reaper, Shadow, "bell", ThingPlace.Hand),
        new("tizi", "woman-c", "#BFE6FF", "#FF9FC4", Race.Angel, Water, "pencil", ThingPlace.Ear),
        new("richard", "man-c", "#5C5580", "#F2F2F2", Race.Demon, Water, "stamp", ThingPlace.Hand),
    ];

    public static readonly Person Grumble = new("grumble", "", "#6B8F3A", "#8A5A3C", Race.None, Forest, "nest", ThingPlace.Hat);

    /// The roles of the costumes, and the main colour of their clothes. The second colour remains that of the person.
    static readonly (string Role, string Clothes)[] Costumes =
    [
        ("firefighter", "#7A4FD8"), ("pilot", "#2F6FC4"), ("cook", "#FFB9C8"), ("detective", "#C98A4B"),
        ("singer", "#FF5C9A"), ("vampire", "#8C1F3E"), ("farmer", "#4FB05C"), ("astronaut", "#FFC94D"),
        ("student", "#3FA9B8"), ("elf", "#2FA37A"), ("artist", "#9BD4F5"), ("hero", "#3A57D6"),
    ];

    static readonly (string Thing, string Clothes)[] Hats =
    [
        ("crown", "#FFC94D"), ("top-hat", "#5D4A9C"), ("sun-hat", "#FFB9C8"), ("cap", "#3FA9F5"),
        ("helmet", "#5FA046"), ("ribbon", "#FF7BA5"), ("flower", "#8FD96B"),
    ];

    /// Returns the picture, colours and hat of a costume. Costumes 0 and 1 are the person's own clothes, the latter with gold trim.
    public static (string Picture, Colour Clothes, Colour Second, string Hat) Costume(Person person, int number, int costume)
    {
        if (costume < 2) return (person.Picture, Hex(person.Clothes), costume == 1 ? Hex("#FFC93D") : Hex(person.Second), "");
        // A person never gets the same costume twice. Two people can get the same one in a season, but rarely do.
        var choice = number * 5 + costume;
        if (person.Kind.Length == 0)
        {
            var (hat, wrap) = Hats[choice % Hats.Length];
            // The other colours of these pictures are fur or skin, and must not change.
            return (
                person.Picture,
                Hex(person.Race == Race.Dragon ? wrap : person.Clothes),
                Hex(person.Race == Race.Spirit ? wrap : person.Second),
                hat);
        }
        // Leaves out the role that the person has without a costume.
        var (role, clothes) = Costumes.Where(other => !person.Picture.EndsWith($"-{other.Role}")).ElementAt(choice % (Costumes.Length - 1));
        var own = Hex(person.Clothes);
        return ($"{person.Kind}-{role}", Colour.Mix(Hex(clothes), own, .2f), Hex(person.Second), "");
    }

    /// Returns the exact position of the eyes and the mouth, at which a new expression is drawn.
    /// Mouth is the distance from the eyes down to the mouth, in halves of the distance between the eyes.
    public static (Head Head, float Mouth) LookOf(string picture)
    {
        const float mouth = 1.47f;
        var head = HeadOf(picture);
        return picture switch
        {
            "lusid" => (head with { Y = 57, Eyes = 11.3f }, 1.74f),
            "lucifer" => (head with { X = 124.3f, Y = 59, Eyes = 8.6f }, 1.6f),
            "liliel" => (head, 1.72f),
            "paracel" => (head, 2.1f),
            "aimel" => (head with { X = 98.9f, Y = 47, Eyes = 8.9f }, mouth),
            "edan" => (head with { Y = 106.3f, Eyes = 8.9f }, mouth),
            "ellaim" => (head with { X = 140.8f, Y = 56, Eyes = 11.5f }, mouth),
            "cecily" => (head with { X = 133.3f, Y = 61.7f, Eyes = 8.9f }, mouth),
            _ => (head, mouth),
        };
    }

    public static Head HeadOf(string picture) => picture switch
    {
        "sigrun" => new(128, 121, 19, 15),
        "lusid" => new(128, 43, 8, 17, Bust: false, Size: 1.13f),
        "lucifer" => new(125, 56, 7, 30, Bust: false, Size: 1.13f),
        "lawrence" => new(127, 110, 19, 22),
        "aimel" => new(102, 48, 7.5f, 17, Bust: false, Size: 1.13f),
        "liliel" => new(126, 79, 19, 16, Open: false),
        "edan" => new(128, 103, 8, 75, Bust: false, Size: 1.13f),
        "ellaim" => new(140, 60, 8, 16, Bust: false, Size: 1.13f),
        "paracel" => new(124, 71, 19, 14, Open: false),
        "orfeo" => new(127, 94, 19, 28),
        "roid" => new(120, 82, 20, 15),
        "vesper" => new(128, 81, 19, 15, Mouth: false),
        "eleanor" => new(128, 108, 22, 15),
        "cecily" => new(132, 64, 7, 30, Bust: false, Size: 1.13f),
        "philia" => new(98, 100, 22, 18),
        "titania" or "eckart" => new(128, 113, 20, 15),
        "alley" => new(86, 43, 8, 16, Bust: false, Open: false, Mouth: false, Size: 1.13f),
        "michael" => new(128, 98, 21, 15),
        "irene" => new(160, 42, 7, 16, Bust: false, Open: false, Mouth: false, Size: 1.13f),
        "arcane" => new(127, 94, 19, 18),
        "miho" => new(128, 100, 21, 8, Open: false, Mouth: false),
        "rael" => new(128, 83, 19, 16, Open: false),
        "pirel" => new(129, 118, 20, 15),
        "senagel" => new(128, 94, 22, 10),
        "tizi" => new(155, 110, 22, 32),
        "grumble" => new(128, 88, 18, 15, Open: false),
        _ => picture[(picture.LastIndexOf('-') + 1)..] switch
        {
            "student" => new(128, 85, 19, 17),
            "singer" => new(122, 92, 19, 26, Open: false),
            "detective" => new(120, 98, 21, 17),
            "hero" => new(129, 81, 19, 15, Open: false),
            _ => new(128, 82, 19, 15),
        },
    };
}
