/*
 * Holds the controls of one list row, in an array created at first use with KeyLength() slots.
 */
namespace KZ.UI.Controls;

/// A row of a scroll control.
public abstract class IScrollItem
{
    public IControl?[] Controls => field ??= new IControl?[KeyLength()];
    public int Index { get; set; }
    public int Extra { get; set; }
    public SceneObject? Object { get; set; }

    public abstract int KeyLength();
    /// <summary>
    /// Unless overridden, controls in the row get index 0.
    /// </summary>
    public virtual int TextToGroupKeysIndex(string name) => 0;
    public void SetIndex(int value) => Index = value;
}
