/*
 * Checks the code that EventGenerateBuffer writes for groups of events. Sample fills a buffer with
 * update events and plain events, and the Generate methods turn one group at a time into text.
 * They also take the old text, from which the code of a group is kept when the buffer has
 * collected nothing for it.
 */
using KZ.Generation;
using Xunit;

namespace Checks;

public class EventCodeChecks
{
    /// <summary>
    /// ParamType_3 follows a gap, since numbers 1 and 2 are unset. Reading stops at that gap, so
    /// "Ignored" must not appear in the code.
    /// </summary>
    static EventGenerateBuffer Sample()
    {
        var events = new EventGenerateBuffer();
        events.AddUpdate("UI", "Cat", "Mood", "KZ.UI.T", new() { Type = "Mood", IsEnum = true });
        events.AddUpdate("UI", "Cat", "Age", "KZ.UI.T", new() { Type = "long" });
        events.Add("UI", "Go", new() { ParamType_0 = "int", ParamName_0 = "Way", ParamType_3 = "int", ParamName_3 = "Ignored" }, "");
        events.Add("UIExtra", "Stop", new(), "");
        return events;
    }

    [Fact]
    public void A_group_without_collected_events_keeps_its_old_code()
    {
        var events = Sample();
        var nothing = new EventGenerateBuffer();
        // UIExtra is written before UI so that a search for the old code of "UI" fails the test if
        // it stops at the longer name.
        string All(Func<string, string, string> write) => write("UIExtra", "") + write("UI", "");
        string[] old = [
            All((name, text) => events.GenerateKindHeader(name, text, 2)),
            All(events.GenerateKindUpdateDetail),
            All(events.GenerateType),
            All(events.GenerateFunction),
        ];
        Assert.Equal(events.GenerateKindHeader("UI", "", 2), nothing.GenerateKindHeader("UI", old[0], 2));
        Assert.Equal(events.GenerateKindUpdateDetail("UI", ""), nothing.GenerateKindUpdateDetail("UI", old[1]));
        Assert.Equal(events.GenerateType("UI", ""), nothing.GenerateType("UI", old[2]));
        Assert.Equal(events.GenerateFunction("UI", ""), nothing.GenerateFunction("UI", old[3]));
        // With neither events nor old code the result is empty, except for the header, which still
        // gets its Begin and End entries.
        Assert.Equal(
            ("", "", ""), (nothing.GenerateKindUpdateDetail("UI", ""), nothing.GenerateType("UI", ""), nothing.GenerateFunction("UI", "")));
        Assert.Equal("    UI_Begin = 10000 * (int)Sort.UI,\r\n    UI_End,\r\n\r\n", nothing.GenerateKindHeader("UI", "", 0));
    }

    [Fact]
    public void Types_of_the_module_are_written_with_its_namespace()
    {
        var text = Sample().GenerateType("UI", "");
        // The enumeration Mood gets the namespace passed to AddUpdate, while the built-in type
        // long stays bare.
        Assert.Contains("public KZ.UI.T.Mood OldMood;", text);
        Assert.Contains("public long NewAge;", text);
        Assert.DoesNotContain("Ignored", text);
    }
}
