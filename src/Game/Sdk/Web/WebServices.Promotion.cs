using System.Net;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Sdk;

public sealed partial class WebServices
{
    /// <summary>Letters, digits and a few marks: nothing that could lead out of a folder.</summary>
    public static bool IsPlainName(string? name) =>
        name is { Length: > 0 and <= 80 } && char.IsAsciiLetterOrDigit(name[0])
            && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '_' or '-' or ' ');

    /// <summary>From the folder "promotions" beside the data when there is one, else the sample that comes with the game.</summary>
    private WebAnswer Promotion(string name)
    {
        if (!IsPlainName(name)) return new(HttpStatusCode.NotFound);
        var home = folder != null && Directory.Exists(Path.Combine(folder, "promotions")) ? folder : DataSaveLoad.StreamingAssetsPath;
        var file = new FileInfo(Path.Combine(home, "promotions", name));
        return file is { Exists: true, Length: <= LongestFile } ? new(HttpStatusCode.OK, File.ReadAllBytes(file.FullName)) : new(HttpStatusCode.NotFound);
    }
}
