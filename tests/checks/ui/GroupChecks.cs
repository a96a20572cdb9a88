/*
 * Checks UI groups, the controls in them, scrolling lists, property objects and the checker that
 * compares a group with its key enum. SampleGroup builds a small tree of named objects and writes
 * the callbacks it gets into Calls, which the checks compare in order. Show puts such a group in
 * the active scene and runs two frames, so the callbacks are there when it returns. What a check
 * passes to Show becomes the control on Root; without it that key stays empty.
 */
using System.Text.Json.Nodes;
using KZ.RData.T;
using KZ.UI.Controls;
using KZ.UI.K;
using Wandlight.Layout;
using Xunit;
using static Engine.Motion;
using static Wandlight.Layout.Build;
using Group = KZ.UI.K.Group;

namespace Checks;

/// <summary>
/// The member names must equal the object names in SampleGroup, because a control is found by the
/// name of its object. None and End need no control: those on Root, Title and Go are enough to make
/// a group ready.
/// </summary>
public enum SampleKeys { None, Root, Title, Go, End }

sealed class SampleGroup : KZ.UI.Group.IUIGroup<SampleKeys>
{
    internal readonly List<string> Calls = [];
    internal PanelControl_AutoGen? Root => GetControl<PanelControl_AutoGen>((int)SampleKeys.Root);
    internal TextControl_AutoGen? Title => GetControl<TextControl_AutoGen>((int)SampleKeys.Title);
    /// <summary>
    /// The image type disagrees with the button control on the object Go, and the checker's report
    /// about Go rests on that.
    /// </summary>
    internal ImageControl_AutoGen? Go => null;
    internal readonly Button Button = new(Looks.Main, static () => { });

    protected override Element? Layout() => null;

    internal SampleGroup(params IControl[] controls)
    {
        var root = Column([
            Control(Label(), "Title", new TextControl_AutoGen()),
            Control(Button, "Go", new ButtonControl_AutoGen { ButtonAbility = ButtonAbility.Click_Press }),
        ]);
        foreach (var control in controls) root.Object.Add(control);
        // Root is the name of the column, so the controls passed in belong to that key. The canvas
        // above it is called Sample and holds the group itself, which leaves the group with
        // exactly one child.
        root.Object.Name = "Root";
        var canvas = Layers([root]).OnCanvas();
        canvas.Object.Name = "Sample";
        canvas.Object.Add(this);
    }

    static Element Control(Element element, string key, IControl control)
    {
        element.Object.Name = key;
        element.Object.Add(control);
        return element;
    }

    public override Group GroupKind() => Group.MissionWindow;
    public override int GroupIndex() => 11;
    protected override void KZUI_OnUpdate() { }
    public override void KZUI_OnDisplay(OnDisplay display) => Calls.Add($"{display}");
    protected override void KZUI_OnControl(SampleKeys key, OnControl what) => Calls.Add($"{key} {what}");
    /// <summary>
    /// Comes once the keys have their controls, so "all" in Calls marks a group that is ready.
    /// </summary>
    protected override void KZUI_AfterAllControlInitForAutoGen() => Calls.Add("all");
}

public class GroupChecks
{
    public GroupChecks() => Headless.Begin();

    static SampleGroup Show(params IControl[] controls)
    {
        var group = new SampleGroup(controls);
        Scenes.Active.Add(group.Object);
        Headless.Run(2);
        return group;
    }

    [Fact]
    public void Groups_find_controls_by_name_and_receive_the_events_of_their_buttons()
    {
        var group = Show(new PanelControl_AutoGen());
        Assert.Equal(["all"], group.Calls);
        group.GetControl<TextControl_AutoGen>((int)SampleKeys.Title)!.SetFontSize(17);
        Assert.Equal(17, group.GetControl<TextControl_AutoGen>((int)SampleKeys.Title)!.Text!.Style.Size);
        // Go exists, but its control is a button control, so asking for a text control gives null
        // and does not throw.
        Assert.Null(group.GetControl<TextControl_AutoGen>((int)SampleKeys.Go));
        Headless.Tap(group.Button.Middle);
        // ButtonAbility.Click_Press lets one tap raise two events, the press before the click.
        Assert.Equal(["all", "Go PressBttton", "Go ClickButton"], group.Calls);
    }

    [Fact]
    public void Input_field_controls_set_text_placeholder_and_colours()
    {
        var field = TextField(Text.Verbatim("before"));
        var control = field.Object.Add(new InputFieldControl_AutoGen());
        control.SetPlaceholderText(Text.Verbatim("after"));
        control.SetTextColor(new(1, 2, 3));
        control.SetPlaceholderColor(new(4, 5, 6));
        control.SetText("typed");
        Assert.Equal(
            ("after", new Colour(1, 2, 3), new Colour(4, 5, 6), "typed"),
            ($"{field.Hint}", field.TypedColour, field.HintColour, field.Value));
    }

    /// <summary>
    /// Show gets no control, so Root has none and "all" is not recorded, even though Title and Go
    /// have theirs.
    /// </summary>
    [Fact]
    public void A_group_is_not_ready_until_each_key_has_a_control() => Assert.Empty(Show().Calls);

    [Fact]
    public void A_hidden_group_comes_back_and_plays_the_animation_of_its_phase()
    {
        // The one animation belongs to the phase PreUnshow. Playing Show therefore adds no
        // Animator, playing Unshowing adds one with this controller, and the state Unshow takes
        // the controller away but leaves the Animator in place.
        Controller move = new(State("Come", Right(new SceneObject("thing"), (0, 0), (1, 10))));
        var animation = new KZ.UI.T.ControlAnimation();
        animation.SetAnimationKind(Animation.PreUnshow);
        animation.SetAnimationControl(move);
        var control = new PanelControl_AutoGen { ControlAnimations = [animation] };
        var group = Show(control);
        group.UndisplayGameScreen(false);
        Assert.False(group.IsDisplayGameScreen());
        group.DisplayGameScreen(120);
        Assert.Equal((true, 120), (group.IsDisplayGameScreen(), group.Canvas!.Order));
        group.PlayBasicAnimation(GroupBasicAnimation.Show);
        Assert.Null(control.Get<Animator>());
        group.PlayBasicAnimation(GroupBasicAnimation.Unshowing);
        Assert.Same(move, control.Get<Animator>()!.Controller);
        group.SetState(KZ.UI.Group.K.State.Unshow);
        Assert.Null(control.Get<Animator>()!.Controller);
    }

    sealed class SampleRow : IScrollItem
    {
        public override int KeyLength() => 1;
    }

    sealed class SampleList : ScrollControl
    {
        protected override void CreateScrollGrowItem() => CreateItem<SampleRow>(Label().Tall(100));
    }

    [Fact]
    public void Pulling_a_list_adds_rows_once_a_second_up_to_its_limit()
    {
        // The first fill is 25 rows. A later pull would add 10, but 25 + 10 = 35 passes MaxItem,
        // so the list stops at 30 and its last index is 29.
        var list = new SampleList { MaxItem = 30, FirstAddItemCount = 25, AppendAddItemCount = 10 };
        var end = Label().Tall(40).Named("FixedBottomItem");
        var scroll = Headless.Show(Scroll([end]));
        scroll.Object.Add(list);
        Headless.Run(2);
        // The object named FixedBottomItem stays behind the rows: with rows at 0 to 24 its place
        // is 25.
        Assert.Equal((25, 25), (list.ItemCounts, end.Object.Order));
        // A negative value is a pull past the end, but it comes too soon after the first fill, so
        // nothing is added.
        list.OnScrollValueChanged(-.1f);
        Assert.Equal(25, list.ItemCounts);
        // One frame of 1.1 seconds ends the wait. The value 0 is no pull, so the time alone adds
        // no rows.
        Headless.Run(1, 1.1);
        list.OnScrollValueChanged(0);
        Assert.Equal(25, list.ItemCounts);
        list.OnScrollValueChanged(-.1f);
        Assert.Equal((30, 29), (list.ItemCounts, list.GetItemByIndex<SampleRow>(29)!.Index));
    }

    [Fact]
    public void Values_of_kinds_are_the_hashes_of_their_names()
    {
        var kinds = typeof(Group).Assembly.GetTypes()
            .Where(static type => type is { IsEnum: true, Namespace: "KZ.UI.K" } && type != typeof(FlagKind))
            .ToArray();
        // Without this count, a filter that matches no enum would let the loops pass without
        // comparing anything.
        Assert.InRange(kinds.Length, 10, 20);
        // The hash is cut to an int without an overflow check, so a kind can be negative:
        // ShowManualy is -1761217821, the number used in the JSON of the next check.
        foreach (var kind in kinds)
            foreach (var value in Enum.GetValues(kind))
                if (Convert.ToInt32(value) != 0)
                    Assert.Equal((kind, unchecked((int)KZ.Hash.Act.MakeHash($"{value}"))), (kind, Convert.ToInt32(value)));
    }

    [Fact]
    public void Properties_are_read_from_JSON_and_found_by_kind()
    {
        // An enum is given by its number and a flag by true. The keys Else and 8 match no property
        // and are passed over without an error.
        UIGroupProperty property = new();
        property.SetByJson((JsonObject)JsonNode.Parse("""
            { "SortingOrder": 120, "GroupShowStrategy": -1761217821, "IsCloneWhenShow": true, "Else": 3, "8": 5 }
            """)!);
        Assert.Equal(
            (120, GroupShowStrategy.ShowManualy, true), (property.SortingOrder, property.GroupShowStrategy, property.IsCloneWhenShow));
        // An enum property gives the name of its value. End and 8 find no property, so the text is
        // empty and not null, although the JSON had a key 8.
        Assert.Equal(
            ("ShowManualy", "", ""),
            (property.FindTextByKey("GroupShowStrategy"), property.FindTextByKey("End"), property.FindTextByKey("8")));
        // GetInt reads ints and enums. For a bool it gives 0 even when the flag is true, as it is
        // here.
        Assert.Equal(
            (0, 120, -1761217821),
            (property.GetInt(UIGroupProperty.Access.IsCloneWhenShow), property.GetInt(UIGroupProperty.Access.SortingOrder),
                property.GetInt(UIGroupProperty.Access.GroupShowStrategy)));
        Assert.Equal(UIGroupProperty.Access.None, property.GetEnum(UIGroupProperty.Access.SortingOrder));
        UILeagueProperty league = new();
        // PPP and PPP2 are separate sets, so Flag1 added to the first does not show in the second.
        league.AddPPPFlag(FlagKind.Flag1);
        Assert.Equal(
            (true, false, false),
            (league.HasPPPFlag(FlagKind.Flag1), league.HasPPPFlag(FlagKind.Flag2), league.HasPPP2Flag(FlagKind.Flag1)));
        Assert.Equal(["None", "Kind", "MaxShow", "PPP", "PPP2", "ResourceStrategy", "End"], league.AccessNames());
    }

    [Fact]
    public void The_checker_reports_controls_that_do_not_match_the_keys()
    {
        var group = Show(new PanelControl_AutoGen());
        Assert.Equal("", KZ.UI.CheckAndFixer.Group.GetManualFixError(group));
        Assert.StartsWith("Go 프로퍼티 타입이 잘못되었다.", KZ.UI.CheckAndFixer.Group.GetCodeGenFixError(group));
        Assert.Equal("", string.Concat(group.Controls.OfType<IControl>().Select(KZ.UI.CheckAndFixer.Control.GetManualFixError)));
        group.Root!.Object.Name = "Roof";
        Assert.Equal("[Roof]이 Group Keys에 없다\n", KZ.UI.CheckAndFixer.Group.GetCodeGenFixError(group));
        Assert.StartsWith("Group Keys의", KZ.UI.CheckAndFixer.Group.GetCodeGenFixError(Show()));
        // Two rules are broken at once, by a parent above the group and a second child below it.
        // Both messages come back in this order, joined by a line break.
        SceneObject.Create("below").Add(group.Object);
        group.Object.Add(new SceneObject("second"));
        Assert.Equal(
            "Sample는 root game object에 추가 되어야 한다.\nUIGroup 자식 game object는 오직 한 개가 있어야 한다.",
            KZ.UI.CheckAndFixer.Group.GetManualFixError(group));
    }
}
