using System.Numerics;
using static Wandlight.Layout.Colours;
using static Wandlight.Recipes.UnitPicture;

namespace Wandlight.Recipes;

/// The state in which a unit is shown. Its number is the last digit in the names of pictures.
enum Variant { Normal, Hit, Silhouette, Pleasure, Laugh, Sadness, Surprised, Aggro }

/// Draws people: the marks of their race, the clothes, the feet, and the thing that belongs to the person.
sealed class Figures(Raster raster)
{
    readonly Collage _collage = new(Side, Side);

    public static Pixels? DrawPerson(Raster raster, Person person, int number, int costume, Variant variant) =>
        new Figures(raster).Draw(person, number, costume, variant);

    /// Draws a person for small pictures. Full figures are reduced to the head and shoulders, except for silhouettes, which could not be
    /// recognised then.
    public static Pixels? Portrait(Raster raster, Person person, int number, int costume, Variant variant)
    {
        const float room = 6.6f;
        if (DrawPerson(raster, person, number, costume, variant) is not { } whole) return null;
        var (head, _) = People.LookOf(People.Costume(person, number, costume).Picture);
        if (head.Bust || variant == Variant.Silhouette) return Icons.Portrait(whole);
        var reach = head.Eyes * room * Scale * head.Size;
        var face = Collage.Resized(At(head.X, head.Y), Side, head.Size) + new Vector2(0, reach * .12f);
        var bust = new Collage((int)(2 * reach) + 8, (int)(2 * reach) + 8);
        bust.Put(whole, (int)(bust.Width / 2f - face.X), (int)(bust.Height / 2f - face.Y));
        bust.Round(reach);
        bust.Outline(Night, 2);
        return Icons.Portrait(bust.Pixels);
    }

    Pixels? Draw(Person person, int number, int costume, Variant variant)
    {
        var (picture, clothes, second, hat) = People.Costume(person, number, costume);
        var face = People.HeadOf(picture);
        Action<Pixels>? skin = person.Race switch
        {
            Race.Robot => static body => Tint(body, Hex("#C9D6EA"), .85f),
            Race.Spirit => body => Tint(body, Colour.Mix(Hex(person.Element), White, .42f), .88f),
            _ => null,
        };
        if (PictureParts.Dress(raster, $"people/{picture}", clothes, second, skin) is not { } body) return null;
        var waist = face.Bust ? Round(body) : 0;
        if (variant is not (Variant.Normal or Variant.Silhouette)) Faces.Change(raster, body, People.LookOf(picture), variant);

        // All busts have the same chest, but the position of the face depends on the hat.
        var chest = face.Bust ? new Head(128, 82, 19, 15) : face;
        // In a costume, reapers wear a cape instead of the hood, which would cover the hat.
        var hood = person.Race == Race.Reaper && costume < 2;
        if (person.Race == Race.Reaper && !hood) AddThing("marks/cape#5A4FA8", chest, 0, 1.55f, 3.7f);
        DrawBehind(person, chest);
        if (face.Bust) DrawFeet(second, waist);
        Collage front = new(Side, Side);
        front.AddBody(body);
        // A thinner line separates the body from wings and feet.
        front.Outline(Night, Outline - 1);
        _collage.Overlay(front.Pixels);
        DrawBefore(person, face, hood);
        if (hat.Length > 0) AddThing(hat, face, 0, -1.05f, 1.75f, fromTop: true);
        DrawThing(person, face, chest);
        if (face.Size != 1) _collage.Resize(face.Size);
        _collage.Outline(Night, Outline);
        if (costume == 1 && variant != Variant.Silhouette) DrawGlow(Hex(person.Element));
        return Variants.Show(raster, _collage, variant);
    }

    void DrawGlow(Colour colour)
    {
        _collage.Outline(colour.WithAlpha(.55f), 5);
        _collage.Outline(colour.WithAlpha(.28f), 6);
    }

    /// Draws a thing at a position relative to the face. The unit is half a head.
    void AddThing(string thing, Head face, float right, float down, float size, bool mirrored = false, float turn = 0, bool fromTop = false)
    {
        var half = face.Eyes * 2.55f;
        var width = size * half * Scale;
        var middle = fromTop ? face.Top + half : face.Y;
        _collage.Add(PictureParts.Thing(raster, thing, width), At(face.X + right * half, middle + down * half), width, turn, mirrored);
    }

    void AddPair(string thing, Head face, float right, float down, float size, float turn = 0, bool fromTop = false)
    {
        AddThing(thing, face, right, down, size, false, turn, fromTop);
        AddThing(thing, face, -right, down, size, true, -turn, fromTop);
    }

    void DrawBehind(Person person, Head face)
    {
        switch (person.Race)
        {
            case Race.Angel when face.Bust: AddPair("marks/feather-wing", face, 1.85f, 1.15f, 1.9f, -8); break;
            case Race.Angel: AddPair("marks/feather-wing", face, 2.1f, 1.9f, 3, -8); break;
            // Only busts need wings. The full figure of a fairy already has them.
            case Race.Fairy when face.Bust: AddPair("marks/glass-wing", face, 1.75f, .8f, 2.3f); break;
            case Race.Demon: AddThing("marks/arrow-tail", face, 2.05f, 2.1f, 1.5f); break;
            case Race.Dragon: AddThing("marks/scaly-tail#5FBF9A", face, 2.1f, 2.2f, 1.7f); break;
            case Race.Raccoon: AddThing("marks/ringed-tail", face, 2.1f, 1.3f, 1.8f); break;
            case Race.Wolf: AddThing("marks/fluffy-tail#9AA5BC", face, face.Bust ? 1.9f : 2.2f, 2.6f, 2.2f); break;
            case Race.Cat: AddThing("marks/fluffy-tail#F2B05A", face, 2.05f, 2.0f, 1.6f); break;
            case Race.Fox:
                for (var tail = -4; tail <= 4; tail++)
                    AddThing("marks/fluffy-tail#FFB870", face, tail * .42f, 2.1f - (16 - tail * tail) * .06f, 1.5f, tail < 0, tail * 16);
                break;
        }
    }

    void DrawBefore(Person person, Head face, bool hood)
    {
        switch (person.Race)
        {
            case Race.Angel: AddThing("marks/halo", face, 0, -1.22f, 1.7f, fromTop: true); break;
            case Race.Demon: AddPair("marks/horn", face, .72f, -1.0f, .62f, fromTop: true); break;
            case Race.Robot: AddPair("marks/disc", face, 1.06f, .02f, .8f); break;
            case Race.Dragon: AddPair("marks/ram-horn", face, .95f, -.72f, .85f, fromTop: true); break;
            case Race.Cat: AddPair("marks/ear-pointed#F2B05A", face, .72f, -.92f, .85f, 8, true); break;
            case Race.Raccoon: AddPair("marks/ear-round#A39BB2", face, .85f, -.78f, .72f, 8, true); break;
            case Race.Bear: AddPair("marks/ear-round#A8703F", face, .88f, -.7f, .78f, 8, true); break;
            case Race.Wolf: AddPair("marks/ear-pointed#9AA5BC", face, .66f, -.9f, .95f, 4, true); break;
            case Race.Reaper:
                if (hood) AddThing("marks/hood#5A4FA8", face, 0, -.1f, 3.1f);
                AddThing("lantern", face, -1.75f, 2.1f, .95f);
                break;
            case Race.Human when face.Bust: AddThing($"marks/kerchief{person.Second}", face, 0, 1.62f, 1.5f); break;
        }
    }

    void DrawThing(Person person, Head face, Head chest)
    {
        var (right, down, size) = person.ThingPlace switch
        {
            ThingPlace.Hat => (0f, -1.12f, .95f),
            ThingPlace.Hand when face.Eyes > 25 => (1.2f, .75f, .85f),
            ThingPlace.Hand => (face.Bust ? 1.55f : 2.2f, face.Bust ? 2.3f : 2.2f, face.Bust ? 1.25f : 2),
            ThingPlace.Air => (face.Bust ? 1.85f : 2.9f, -.75f, face.Bust ? 1 : 2.2f),
            ThingPlace.Chest => (0, 2.25f, .8f),
            ThingPlace.Ear => (1.05f, .55f, .55f),
            ThingPlace.Ears => (1.08f, -.55f, .8f),
            _ => default,
        };
        if (person.Thing.Length == 0) return;
        if (person.ThingPlace is ThingPlace.Hand or ThingPlace.Chest) face = chest;
        if (person.ThingPlace == ThingPlace.Ears) AddPair(person.Thing, face, right, down, size, -20);
        else if (person.Thing.StartsWith("marks/beam")) AddThing(person.Thing, face, right, down, size * 1.7f, turn: 24);
        else AddThing(person.Thing, face, right, down, size, fromTop: person.ThingPlace == ThingPlace.Hat);
    }

    void DrawFeet(Colour second, int waist)
    {
        var shoe = PictureParts.Dyed(PictureParts.Part(raster, "marks/shoe", 64), Colour.Mix(second, Night, .45f));
        // Slender bodies have smaller feet.
        var size = Math.Min(1, waist / 140f);
        foreach (var side in new[] { -1, 1 })
            _collage.Add(shoe, At(128 + side * 34 * size, 242 + 12 * (1 - size)), new Vector2(66, 50) * size, 0, side < 0);
    }

    /// Colours the skin and hair of robots and spirits, and keeps the shading.
    static void Tint(Pixels body, Colour colour, float share)
    {
        for (var i = 0; i < body.Data.Length; i++)
        {
            var pixel = body.Data[i];
            uint red = pixel & 255, green = pixel >> 8 & 255, blue = pixel >> 16 & 255;
            // Skin and hair have more red than blue. The clothes are coloured later.
            if (pixel >> 24 == 0 || red < blue + 14 || red + 14 < green) continue;
            var light = Math.Min(255, (red * 2 + green * 3 + blue) / 6 * 5 / 4 + 12);
            var tinted = light * colour.Red / 255 | light * colour.Green / 255 << 8 | light * colour.Blue / 255 << 16 | pixel & 0xFF000000;
            var strength = Math.Min(1, (red - blue - 14) / 20f) * share;
            body.Data[i] = Collage.Blend(pixel, Capped(tinted, pixel >> 24), (uint)(strength * 256));
        }
    }

    static uint Capped(uint pixel, uint alpha) =>
        Math.Min(pixel & 255, alpha) | Math.Min(pixel >> 8 & 255, alpha) << 8 | Math.Min(pixel >> 16 & 255, alpha) << 16 | alpha << 24;

    /// Rounds the lower end of a bust, so that it looks like a small body. Returns its width there.
    static int Round(Pixels body)
    {
        var last = body.Height - 1;
        while (last > 0 && !Full(last)) last--;
        var middle = last - 6;
        int left = 0, right = body.Width - 1;
        while (left < right && body[left, middle] >> 24 < 128) left++;
        while (right > left && body[right, middle] >> 24 < 128) right--;
        var radius = Math.Min(52, (right - left) / 3);
        for (var y = last - radius; y < body.Height; y++)
        {
            var down = Math.Max(0, y - (last - radius)) / (float)radius;
            var inset = down >= 1 ? body.Width : radius * (1 - MathF.Sqrt(1 - down * down));
            for (var x = 0; x < body.Width; x++)
            {
                var room = Math.Min(x - left - inset, right - inset - x) + 1;
                if (room < 1) body.Data[y * body.Width + x] = Collage.Scale(body.Data[y * body.Width + x], (uint)(Math.Max(0, room) * 256));
            }
        }
        return right - left;

        bool Full(int row)
        {
            for (var x = 0; x < body.Width; x++)
                if (body[x, row] >> 24 > 128) return true;
            return false;
        }
    }
}
