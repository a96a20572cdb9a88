using System.Reflection;
using System.Text.RegularExpressions;

namespace Wandlight.Layout;

/// The way from the screen back to the code, and a look for what does not fit.
public static partial class Inspector
{
    const float Readable = .85f, Slack = 1;

    /// The lines that made what stands at a point of the picture, the topmost first, the fields that hold it, and where its words come from.
    /// The point is measured in pixels. Layers that wait above everything show nothing themselves.
    public static IEnumerable<string> At(float right, float down) =>
        View.At(new(right / Screen.Scale, Screen.Height - down / Screen.Scale))
            .SkipWhile(static element => element is Layers)
            .Select(static element => Name(element) + Words(element))
            .Distinct();

    static string Words(Element element) => element is Label { Text: var text } ? $" \"{text}\" {text.Table}".TrimEnd() : "";

    /// Texts that shrink too much or lack a value, pictures that nobody sees, buttons below something unseen,
    /// and elements that are larger than their place.
    public static IEnumerable<string> Problems()
    {
        foreach (var element in Scenes.GetAll<Element>())
        {
            if (element is Label { Fit: < Readable } label)
                yield return $"{Name(element)} \"{label.Text}\" shrinks to {label.Fit * 100:0} %";
            if (element is Label words && EmptyPlace().IsMatch($"{words.Text}"))
                yield return $"{Name(element)} \"{words.Text}\" lacks a value";
            // A picture fills the room that it is given and asks for none.
            if (element is Image { Enabled: true, Picture: not null, Size: { X: < 1 } or { Y: < 1 } })
                yield return $"{Name(element)} has no size";
            if (element is Button && View.TouchedAt(element.Middle) is { } cover && IsUnseen(cover) && Covers(cover, element))
                yield return $"{Name(element)} lies below {Name(cover)}, which is unseen and takes its touches";
            if (element.Parent is { } parent && Excess(element, parent) is > Slack and var excess)
                yield return $"{Name(element)} sticks out of {(IsScreen(parent) ? "the screen" : Name(parent))} by {excess:0}";
        }
    }

    [GeneratedRegex(@"\{\d")]
    private static partial Regex EmptyPlace();

    static bool IsUnseen(Element element) => element is { Alpha: 0 } or Image { Picture: null } or Image { Tint.Alpha: 0 };

    /// On the same canvas; others may be there to keep touches from the whole screen.
    static bool Covers(Element cover, Element button) =>
        cover.Object.GetAbove<Canvas>() == button.Object.GetAbove<Canvas>() && !button.Object.Tree().Contains(cover.Object);

    static float Excess(Element element, Element parent)
    {
        // A list may be as long as it likes. What floats may lie over an edge, but not over that of the screen.
        if (parent is Scroll || element.Place is not null && !IsScreen(parent)) return 0;
        Rect box = element.Box, whole = Rect.Of(parent.Size), room = parent is Stack { Frame: { } frame } ? frame.Inside(whole) : whole;
        return Math.Max(Math.Max(room.Left - box.Left, box.Right - room.Right), Math.Max(room.Top - box.Top, box.Bottom - room.Bottom));
    }

    /// Or a layer as large, such as the one that holds a window.
    static bool IsScreen(Element element) => element.Size == Screen.Box.Size;

    static string Name(Element element)
    {
        var kind = element.GetType().Name.Split('`')[0];
        var picture = element is Image { Picture: Sprite shown } ? shown.Name : "";
        return $"{element.Source} {kind} {FieldOf(element)} {picture}".TrimEnd();
    }

    /// The behaviour around it that was wired to it, alone or as one of many.
    static string? FieldOf(Element element)
    {
        for (var at = element.Object; at is not null; at = at.Parent)
            foreach (var component in at.Components)
            {
                if (component is not Behaviour) continue;
                var fields = component.GetType().GetFields(BindingFlags.NonPublic | BindingFlags.Instance);
                if (Array.Find(fields, field => Holds(field.GetValue(component))) is { } holder) return holder.Name;
            }
        return null;

        bool Holds(object? value) =>
            value is Component { Object: var one } && one == element.Object
            || value is Component[] many && many.Any(c => c?.Object == element.Object);
    }
}
