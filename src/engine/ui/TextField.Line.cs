using System.Numerics;

namespace Engine;

partial class TextField
{
    /// Draws the part of the text that fits, always with the caret.
    sealed class Line(TextField field, Text hint, TextStyle style, Colour hintColour) : Element
    {
        const float CaretWidth = 2.5f, CaretGap = 1;

        internal Text Hint = hint;
        internal Colour HintColour = hintColour;

        readonly TextLayout _words = new();
        string _text = "";
        float _caretAt, _composedFrom, _shift;
        int _version = -1;
        DateTime _changeTime;

        protected override Vector2 MeasureContent(float room) => new(0, style.LineHeight);

        internal void MarkChanged() => (_version, _changeTime) = (-1, Clock.UtcNow);

        void Update()
        {
            if (_version == Text.Version) return;
            _version = Text.Version;
            var composing = field.HasFocus ? OneLine(Input.Composing) : "";
            _text = field.Value.Insert(field._caret, composing);
            _composedFrom = WidthOf(field._caret);
            _caretAt = WidthOf(field._caret + composing.Length);
            _words.Set(_text == "" ? Hint.ToString() : _text, style, plain: _text != "");
        }

        float WidthOf(int letters)
        {
            var width = 0f;
            foreach (var rune in _text.AsSpan(0, letters).EnumerateRunes()) width += style.Font.Find(rune.Value).Advance * style.Size;
            return width;
        }

        /// Returns the caret position that is nearest to a point on the screen.
        internal int LetterAt(Vector2 point)
        {
            Update();
            if (ToLocal(point) is not { X: var x }) return 0;
            var best = 0;
            for (var at = 0; at < field.Value.Length;)
            {
                at = field.After(at);
                if (Math.Abs(WidthOf(at) - x - _shift) < Math.Abs(WidthOf(best) - x - _shift)) best = at;
            }
            return best;
        }

        protected internal override void Draw(Brush brush)
        {
            Update();
            float room = LastSize.X - CaretWidth - CaretGap, width = _words.Size.X;
            // Scroll only as far as necessary to show the caret, and leave no gap at the end.
            _shift = _text == "" ? 0 : Math.Clamp(_shift, Math.Max(0, _caretAt - room), Math.Max(0, Math.Min(_caretAt, width - room)));
            var textColour = brush.TextColour = field.TypedColour ?? brush.TextColour;
            var box = new Rect(-_shift, 0, Math.Max(room, _text == "" ? 0 : width), LastSize.Y);
            float top = box.MidY - style.Size * .6f, height = style.Size * 1.2f;
            if (field._isAllSelected) brush.FillBox(new(box.Left, top, width, height), textColour.WithAlpha(.25f));
            if (_text == "") brush.TextColour = HintColour;
            _words.Draw(brush, box, 0);
            if (!field.HasFocus) return;
            if (_caretAt > _composedFrom)
                brush.FillBox(new(box.Left + _composedFrom, top + height, _caretAt - _composedFrom, 2), textColour);
            if ((Clock.UtcNow - _changeTime).TotalSeconds % 1 < .6)
                brush.FillBox(new(box.Left + _caretAt + CaretGap, top, CaretWidth, height), textColour);
        }
    }

    /// Clips the text to the inside of the frame.
    protected internal override ClipArea? ClipArea => Frame is { } frame ? new(frame.GetContentBox(Rect.Of(LastSize))) : null;
}
