using T.Dq;
using Json = global::Dq.Json;

namespace T;

/// Functions that create the objects of a class in DqData.
public sealed record TypeToDqDataInfo(Type Type, Func<IDqData> New, Func<string, IDqData> MakeJsonDataByJson)
{
    public static TypeToDqDataInfo MakeData<TData>() where TData : IDqData, new() =>
        new(typeof(TData), () => new TData(), Json.ToObject<TData>);

    /// Fills an object from JSON. Missing values are set as in a new object.
    public void SetByJsonText(IDqData target, string text) => target.Assign(MakeJsonDataByJson(text), AssignPolicy.Full);
}
