using T.Dq;
using Json = global::Dq.Json;

namespace T;

/// How the objects of one class of the registry are made.
public sealed record TypeToDqDataInfo(Type Type, Func<IDqData> New, Func<string, IDqData> MakeJsonDataByJson)
{
    public static TypeToDqDataInfo MakeData<TData>() where TData : IDqData, new() =>
        new(typeof(TData), () => new TData(), Json.ToObject<TData>);

    /// Fills an object from its text. What the text leaves out becomes as in a new object.
    public void SetByJsonText(IDqData target, string text) => target.Assign(MakeJsonDataByJson(text), AssignPolicy.Full);
}
