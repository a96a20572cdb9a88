using T.Dq;

namespace T.Global;

/// The members of the settings that use the running game.
public sealed partial class Client
{
    public override void GetDifferenceMemberNames(IDqData checkRaw) => Api.Events.AddEvent(E.UpdateConfigs.GetFromPool());

    /// Applies the settings files that ship with the game. A file that cannot be read is skipped. Returns the result as JSON.
    public static string GetClientDataFromStreamAsset()
    {
        var current = DqData.Get(Kind.Global_Client)!;
        foreach (var folder in Read(C.Boot.BootPath, Boot.ReadFromFile)?.FolderBuildOrder ?? C.Boot.FolderBuildOrder)
        {
            var path = string.Format(C.R.Game.GlobalPathPatter, folder);
            if (Shipped.Text(path) is not { Length: > 0 } text) global::Dev.LogFormat("Config file {0} 이 존재하지 않는다.", path);
            else if (Read(path, () => global::Dq.Json.ToObject<Client>(text)) is { } settings) current.Assign(settings, AssignPolicy.Full);
        }
        return global::Dq.Json.ToJson(current);
    }

    static TObject? Read<TObject>(string path, Func<TObject> read) where TObject : class
    {
        try
        {
            return read();
        }
        catch (System.Text.Json.JsonException failure)
        {
            global::Dev.LogErrorFormat("{0} cannot be read and is skipped: {1}", path, failure.Message);
            return null;
        }
    }
}
