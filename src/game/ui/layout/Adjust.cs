namespace Wandlight.Layout;

/// Methods that set a property and return the element, so that a layout can be one expression.
public static class Adjust
{
    extension<TElement>(TElement element) where TElement : Element
    {
        public TElement Grow(float share = 1) { element.Grow = share; return element; }
        public TElement Wide(float width) { element.Width = width; return element; }
        public TElement Tall(float height) { element.Height = height; return element; }
        public TElement Square(float side) => element.Wide(side).Tall(side);
        public TElement At(Spot spot, float right = 0, float down = 0) { element.Place = new(spot, right, down); return element; }
        public TElement Tilt(float degrees) { element.Object.SetAngles(0, 0, -degrees); return element; }

        /// Hides the element until code shows it.
        public TElement Hidden() { element.Shown = false; return element; }

        /// Lets touches through to what is below. Other pictures take touches even where they are transparent.
        public TElement Untouchable() { element.TakesTouches = false; return element; }

        /// The element keeps its place in the layout while it is hidden.
        public TElement KeepsRoom() { element.KeepsRoom = true; return element; }

        /// The name by which code finds the object.
        public TElement Named(string name) { element.Object.Name = name; return element; }

        /// Gives the element its own canvas, above all canvases of a lower order. With touches = false it lets touches through.
        public TElement OnCanvas(int order = 0, bool touches = true)
        {
            element.Object.Add(new Canvas(order) { TakesTouches = touches });
            return element;
        }

        internal TElement From(int line, string file) { element.Source = new(file, line); return element; }
    }

    // Not in the extension block, because the compiler of the first .NET 10 SDKs reports wrong nullability errors there.
    internal static TElement Holding<TElement>(this TElement element, params ReadOnlySpan<Element> elements) where TElement : Element
    {
        element.Add(elements);
        return element;
    }

    extension(Scroll scroll)
    {
        /// As high as the content, but not higher than this. For texts in a window.
        public Scroll UpTo(float height) { scroll.MaxHeight = height; return scroll; }
    }

    extension<TLabel>(TLabel label) where TLabel : Label
    {
        public TLabel As(TextStyle style) { label.Style = style; return label; }
        public TLabel ToLeft() { label.Align = 0; return label; }
        public TLabel Centred() { label.Align = .5f; return label; }

        /// Changes the colour of the text. Null restores the colour of the surrounding frame.
        public void Tint(Colour? ink)
        {
            if (label.Style.Colour != ink) label.Style = label.Style with { Colour = ink };
        }
    }
}
