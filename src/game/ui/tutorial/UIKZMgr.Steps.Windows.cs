/*
 * Explains windows such as missions, contents, raids, exploration and mini-games while they are
 * open. Each lesson stops the battle with SetStoppedParts and not with ShowBattle, which would
 * close the very window it is about. Read goes on to the next line, while Highlight keeps the line
 * and only moves the mark, so one line can cover several elements. Nothing here waits for a press
 * on a button, only for reading and taps.
 */
namespace KZ.UI;

// Lessons that explain a window when it first opens.
partial class UIKZMgr
{
    IEnumerator<Pause> Tutorial_Step_11()
    {
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        yield return Read(clear: true, of: "Tuto_Mission_Top1");
        // Still belongs to the line above. Highlight waits a frame before it looks for a tap, so
        // the tap of the same frame does not skip it.
        yield return Highlight("Tuto_Mission_Top2");
        yield return Read(top: true, clear: true, of: "Tuto_Mission_Bottom1");
        yield return Highlight("Tuto_Mission_Bottom2");
        yield return Highlight("Tuto_Mission_Bottom3");
        // Without an element, Read removes the last mark before it shows the line.
        yield return Read(top: true);
    }

    IEnumerator<Pause> Tutorial_Step_13()
    {
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        yield return Read(clear: true, of: "Tuto_Contents_Top1");
        yield return Highlight("Tuto_Contents_Top2");
        yield return Read(top: true, clear: true, of: "Tuto_Contents_Bottom");
        yield return Read(top: true, clear: true, of: "Tuto_Contents_change");
        yield return Read(top: true, clear: true, of: "Tuto_Contents_change");
    }

    /// <summary>
    /// Three greeting lines and five about the window make eight. The servant raid has two greeting
    /// lines, so seven.
    /// </summary>
    IEnumerator<Pause> Tutorial_Step_14() => ExplainRaid(greeting: 3);

    /// Both raids have the same window.
    IEnumerator<Pause> ExplainRaid(int greeting)
    {
        SetStoppedParts(StoppedParts.All);
        while (greeting-- > 0) yield return Read();
        yield return Read(clear: true, of: "Tuto_Raid_Ranking");
        yield return Read(clear: true, of: "Tuto_Raid_Start");
        yield return Read(top: true, clear: true, of: "Tuto_Raid_RewardInfo");
        yield return Read(top: true, clear: true, of: "Tuto_Raid_Daliy");
        yield return Read(top: true, clear: true, of: "Tuto_Raid_Season");
    }

    IEnumerator<Pause> Tutorial_Step_15()
    {
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        // Three lines about one element, so the mark stays while the text changes.
        for (var line = 1; line < 4; line++) yield return Read(clear: true, of: "Tuto_Explor_Percent");
        yield return Read(top: true, clear: true, of: "Tuto_Explor_Bottom1");
        yield return Highlight("Tuto_Explor_Bottom2");
        yield return Highlight("Tuto_Explor_Bottom3");
        yield return Read(clear: true, of: "Tuto_Explor_Start");
    }

    IEnumerator<Pause> Tutorial_Step_16()
    {
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        yield return Read(clear: true, of: "Tuto_MiniGame_Top1");
        yield return Highlight("Tuto_MiniGame_Top2");
        yield return Read(top: true, clear: true, of: "Tuto_MiniGame_Bottom1");
        yield return Highlight("Tuto_MiniGame_Bottom2");
        yield return Highlight("Tuto_MiniGame_Bottom3");
        yield return Read(top: true);
    }

    /// For both kinds of stories.
    IEnumerator<Pause> Tutorial_Step_17()
    {
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        yield return Read();
    }

    IEnumerator<Pause> Tutorial_Step_18() => ExplainRaid(greeting: 2);
}
