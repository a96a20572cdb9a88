/*
 * Fills two row lists with the numbers 0 to 499 and scrolls the lists by code. Pull then drags the
 * last one with a simulated finger, after a frame in which the lists can settle.
 */
using System.Numerics;

namespace Gallery;

/// Shows scrolling lists: a horizontal one, one that is scrolled to its middle, and one that is pulled past its start.
sealed partial class WidgetLists : Behaviour
{
    sealed class NumberItem : Behaviour
    {
        Button _button;

        protected override Element Layout() => _button = SoftButton(default, static () => { });

        /// <summary>
        /// CreateItem calls this right after the constructor, so Layout must have set `_button` by
        /// then.
        /// </summary>
        internal void Show(int number)
        {
            _button.Text = Text.Verbatim($"{number}");
            _button.NewCount = number % 7 == 0 ? number : 0;
        }
    }

    Scroll _strip;
    RowList<NumberItem> _slots, _pulled;

    static Element CreateItem(int number)
    {
        var item = new NumberItem();
        item.Show(number);
        return ((Element)item).Wide(130);
    }

    protected override void OnFirstFrame()
    {
        int[] numbers = [.. Enumerable.Range(0, 500)];
        _slots.Show(numbers, static (slot, number) => slot.Show(number));
        _pulled.Show(numbers, static (row, number) => row.Show(number));
        _strip.Offset = 200;
        _slots.Offset = 1234;
        Start(Pull());
    }

    IEnumerator<Pause> Pull()
    {
        yield return Pause.Frame;
        Input.Press(_pulled.Middle, finger: 1);
        yield return Pause.Frame;
        // No release follows, so the list stays pulled for as long as the scene is shown.
        Input.Move(_pulled.Middle - new Vector2(0, 120), finger: 1);
    }
}
