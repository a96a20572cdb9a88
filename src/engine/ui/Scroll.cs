namespace Engine;

public class Scroll : Element
{
    internal static void SettleAll() { }
}
