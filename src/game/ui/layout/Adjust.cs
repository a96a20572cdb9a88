namespace Wandlight.Layout;

/// Short calls at the end of a leaf.
public static class Adjust
{
    extension<TElement>(TElement element) where TElement : Element
    {
        public TElement Grow(float share = 1) { element.Grow = share; return element; }
        public TElement Wide(float width) { element.Width = width; return element; }
        public TElement Tall(float height) { element.Height = height; return element; }
        public TElement Square(float side) => element.Wide(side).Tall(side);
        public TElement At(Spot spot, float right = 0, float down = 0) { element.Place = new(spot, right, down); return element; }
        public TElement Tilt(float degrees) { element.Object.Turn(0, 0, -degrees); return element; }

        /// Off until code shows it.
        public TElement Hidden() { element.Shown = false; return element; }

        /// Touches go to what lies below it. Pictures take them otherwise, also when nothing of them is seen.
        public TElement Untouchable() { element.TakesTouches = false; return element; }

        /// Nothing around it moves when code shows it or hides it.
        public TElement KeepsRoom() { element.KeepsRoom = true; return element; }

        /// The name by which code finds the object.
        public TElement Named(string name) { element.Object.Name = name; return element; }

        /// Puts the tree on the screen by itself, above canvases of a lower order. What only passes by lets touches through.
        public TElement OnCanvas(int order = 0, bool touches = true)
        {
            element.Object.Add(new Canvas(order) { TakesTouches = touches });
            return element;
        }

        internal TElement Holding(params ReadOnlySpan<Element> elements) { element.Hold(elements); return element; }
        internal TElement From(int line, string file) { element.Source = new(file, line); return element; }
    }

    extension(Scroll scroll)
    {
        /// As high as what is in it, but no higher than this: for texts in a window.
        public Scroll UpTo(float height) { scroll.Most = height; return scroll; }
    }

    extension<TLabel>(TLabel label) where TLabel : Label
    {
        public TLabel As(TextStyle style) { label.Style = style; return label; }
        public TLabel ToLeft() { label.Align = 0; return label; }
        public TLabel Centred() { label.Align = .5f; return label; }

        /// Another colour for its words from now on; null for that of the place where they stand.
        public void Tint(Colour? ink)
        {
            if (label.Style.Ink != ink) label.Style = label.Style with { Ink = ink };
        }
    }
}
