/*
 * Checks generated data classes such as Cat and Kitten, and the helpers of their enumerations. The
 * first two tests fill an object through its setters, copy it by Clone, DeepCopy or a trip through
 * JSON, and compare the copies with the values that were set. The others read and write members by
 * an Access value, compare enum values with their indices and names, and look up attributes and
 * properties by reflection. Each test makes its own objects, so their order does not matter.
 */
using System.Reflection;
using KZ.Sample.K;
using KZ.Sample.T;
using Xunit;
using Helper = KZ.Sample.Enum;

namespace Checks;

/// Tests options that the module of KettricChecks does not use.
public class SampleChecks
{
    /// <summary>
    /// Members of many kinds are set before the copies are made, so a kind that Clone or the JSON
    /// code leaves out shows up as a wrong value below.
    /// </summary>
    [Fact]
    public void All_types_of_values_are_copied_and_written_as_JSON()
    {
        var cat = new Cat();
        cat.SetAge(3);
        // A double cannot hold this value exactly, so JSON code that read it as a floating-point
        // number would fail here.
        cat.SetBorn(long.MaxValue);
        cat.SetMood(Mood.Bad);
        cat.SetMoodOf(Part.Tail, Mood.Good);
        // The quotes must be escaped in JSON, and the Korean letter must survive the trip.
        cat.SetName("Mimi \"가\"");
        cat.SetWeight(4.5f);
        cat.SetHeight(.1);
        cat.SetLikes(Mood.Bad, 1.5);
        cat.SetMay(Right.Delete, 9);
        cat.AddRightsFlag(Right.Write);
        cat.AddSecretFlag(4);
        cat.AddAllowedFlag(Part.Tail, Right.Delete);
        cat.SetFriend(new());
        cat.Friend.SetAge(5);
        // Both ways of copying must pass the same assertions.
        foreach (var copy in (Cat[])[cat.Clone(), new Cat().FromJson(cat.ToJson())])
        {
            // Equal JSON covers what ToJson writes; the assertions after it also catch a member
            // that is missing from both texts.
            Assert.Equal(cat.ToJson(), copy.ToJson());
            Assert.Equal(
                (3, long.MaxValue, Mood.Bad, Mood.Good, "Mimi \"가\"", 4.5f, 5),
                (copy.Age, copy.Born, copy.Mood, copy.GetMoodOf(Part.Tail), copy.Name, copy.Weight, copy.Friend.Age));
            Assert.Equal((true, false, true), (copy.HasRightsFlag(Right.Write), copy.HasRightsFlag(Right.Read), copy.HasSecretFlag(4)));
            Assert.Equal(
                (true, false, false),
                (copy.HasAllowedFlag(Part.Tail, Right.Delete), copy.HasAllowedFlag(Part.Tail, Right.Read),
                    copy.HasAllowedFlag(Part.Head, Right.Delete)));
            // A key that was never set reads as 0, as Mood.Good and Right.None do here.
            Assert.Equal(
                (.1, 1.5, 0, 9, 0),
                (copy.Height, copy.GetLikes(Mood.Bad), copy.GetLikes(Mood.Good), copy.GetMay(Right.Delete), copy.GetMay(Right.None)));
            // A copy owns its own Friend. With a shared one, a later change to the cat would also
            // change the copy.
            Assert.NotSame(cat.Friend, copy.Friend);
        }
        Assert.Equal((uint)Right.Write, cat.Rights);
        cat.RemoveRightsFlag(Right.Write);
        Assert.False(cat.HasRightsFlag(Right.Write));
    }

    [Fact]
    public void Copies_include_the_members_of_the_base_class()
    {
        // Name is set on a Kitten and must arrive by all three ways of copying; DeepCopy fills the
        // object it is called on from its argument.
        var kitten = new Kitten();
        kitten.SetName("Mimi");
        kitten.SetWeeks(6);
        var other = new Kitten();
        other.DeepCopy(kitten);
        foreach (var copy in (Kitten[])[kitten.Clone(), other, new Kitten().FromJson(kitten.ToJson())])
            Assert.Equal(("Mimi", 6), (copy.Name, copy.Weeks));
    }

    [Fact]
    public void Members_can_be_read_and_set_by_Access()
    {
        KZ.Interface.EnumAccess<Cat.Access> cat = new Cat();
        cat.SetInt(Cat.Access.Age, 7);
        cat.SetInt(Cat.Access.Mood, (int)Mood.Good);
        cat.SetObject(Cat.Access.Name, "Mimi");
        cat.SetFloat(Cat.Access.Weight, 2);
        cat.SetUInt(Cat.Access.Rights, 4);
        // Age holds the int 7, yet GetLong gives 0 for it: a getter of another type does not
        // convert the value.
        Assert.Equal(
            (7, Mood.Good, "Mimi", 2f, 4u, 0L),
            (cat.GetInt(Cat.Access.Age), cat.GetEnum(Cat.Access.Mood), cat.GetObject(Cat.Access.Name), cat.GetFloat(Cat.Access.Weight),
                cat.GetUInt(Cat.Access.Rights), cat.GetLong(Cat.Access.Age)));
        // The names between None and End are in alphabetical order.
        Assert.Equal(["None", "Age", "Born", "Height", "Hidden", "Mood", "Name", "Rights", "Weight", "End"], cat.AccessNames());
        Assert.IsAssignableFrom<Creature>(cat);
        // The access functions of Keeper only exist in development builds.
        Assert.Empty(typeof(Keeper).GetInterfaces());
    }

    [Fact]
    public void The_values_of_an_enumeration_can_be_hashes_or_flags()
    {
        // Good gets its value from the hash of its name, cast to int without an overflow check.
        // The flags of Right double from 1, and End repeats the last one, 4.
        Assert.Equal(
            (unchecked((int)KZ.Hash.Act.MakeHash("Good")), 1, 2, 4, 4),
            ((int)Mood.Good, (int)Right.Read, (int)Right.Write, (int)Right.Delete, (int)Right.End));
        Assert.Equal(["None", "Good", "Bad", "End"], Helper.Mood.Names);
        // Indices follow the order of Names, so Bad is 2. An index out of range gives None, and a
        // value that is not in the list gives index 0.
        Assert.Equal(
            (Mood.Bad, 2, Mood.None, 0),
            (Helper.Mood.GetByIndex(2), Helper.Mood.EnumToIndex(Mood.Bad), Helper.Mood.GetByIndex(9), Helper.Mood.EnumToIndex((Mood)5)));
        // Index and value differ for flags: Delete has the index 3 but the value 4.
        Assert.Equal((Right.Delete, 3), (Helper.Right.GetByIndex(3), Helper.Right.EnumToIndex(Right.Delete)));
        Assert.Equal(("Bad!", ""), (Helper.Mood.Tell(Mood.Bad), Helper.Mood.Tell(Mood.None)));
    }

    [Fact]
    public void Members_have_the_configured_attributes()
    {
        Assert.Equal("Name", typeof(Cat).GetProperty("Name")!.GetCustomAttribute<KZ.KZAttribute.T.HtmlText>()!.Ttile);
        Assert.Equal("how he \"feels\"", typeof(Cat).GetProperty("Mood")!.GetCustomAttribute<KZAttr.MemberValue>()!.Comment);
        // GetProperty finds just public properties, so Hidden is not one, although Access lists
        // it.
        Assert.Null(typeof(Cat).GetProperty("Hidden"));
        Assert.Equal((true, 2), (typeof(KZ.Sample.T.Place).IsValueType, typeof(KZ.Sample.T.Place).GetFields().Length));
        Assert.Equal(["Age"], typeof(KZ.Sample.Storage.Cat).GetProperties().Select(static column => column.Name));
    }
}
