using System.Reflection;
using System.Text.RegularExpressions;

namespace Wandlight.Layout;

/// Finds the code that created an element on the screen, and reports faults of layouts. Used by the gallery and the tests.
public static partial class Inspector
{
    const float MinTextScale = .85f, Slack = 1;

    /// Returns the lines of code that created the elements at a point, topmost first, with the fields that hold them and the tables of
    /// their texts. The point is in pixels. Empty layers in front are skipped.
    public static IEnumerable<string> At(float right, float down) =>
        View.At(new(right / Screen.Scale, Screen.Height - down / Screen.Scale))
            .SkipWhile(static element => element is Layers)
            .Select(static element => Name(element) + DescribeText(element))
            .Distinct();

    static string DescribeText(Element element) => element is Label { Text: var text } ? $" \"{text}\" {text.Table}".TrimEnd() : "";

    /// Returns texts that shrink too much or lack a value, pictures without a size, buttons that something invisible covers, and elements
    /// that are larger than their place.
    public static IEnumerable<string> Problems()
    {
        foreach (var element in Scenes.GetAll<Element>())
        {
            if (element is Label { FittingScale: < MinTextScale } label)
                yield return $"{Name(element)} \"{label.Text}\" shrinks to {label.FittingScale * 100:0} %";
            if (element is Label words && EmptyPlace().IsMatch($"{words.Text}"))
                yield return $"{Name(element)} \"{words.Text}\" lacks a value";
            // A picture has no size of its own. It gets one from its container, or from the layout.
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

    /// Only on the same canvas: others may block the whole screen on purpose.
    static bool Covers(Element cover, Element button) =>
        cover.Object.GetInParents<Canvas>() == button.Object.GetInParents<Canvas>() && !button.Object.Tree().Contains(cover.Object);

    static float Excess(Element element, Element parent)
    {
        // Scrolling content can have any size. An element with a Place may cross an edge, but not that of the screen.
        if (parent is Scroll || element.Place is not null && !IsScreen(parent)) return 0;
        Rect box = element.Box, whole = Rect.Of(parent.Size);
        var room = parent is Stack { Frame: { } frame } ? frame.GetContentBox(whole) : whole;
        return Math.Max(Math.Max(room.Left - box.Left, box.Right - room.Right), Math.Max(room.Top - box.Top, box.Bottom - room.Bottom));
    }

    /// True for the screen and for layers of the same size.
    static bool IsScreen(Element element) => element.Size == Screen.Box.Size;

    static string Name(Element element)
    {
        var kind = element.GetType().Name.Split('`')[0];
        var picture = element is Image { Picture: Sprite shown } ? shown.Name : "";
        return $"{element.Source} {kind} {FieldOf(element)} {picture}".TrimEnd();
    }

    /// Returns the name of the field that contains the element, alone or in an array.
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
