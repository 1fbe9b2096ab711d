/*
 * Answers web requests from their method and path. Answer picks the handler; helpers throw on
 * malformed input, and Answer turns those exceptions into status codes, so a new handler can do
 * the same. Records are appended to a LineFile, and test plans are read from the given folder.
 * Without a folder there is no plan, and the LineFile gets no path.
 */
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Sdk;

/// <summary>The web services: records, tests of variants, promotions. The same class answers inside the game and on a host.</summary>
public sealed partial class WebServices(string? folder)
{
    /// <summary>
    /// 16,384 bytes; a body of exactly this size is still accepted.
    /// </summary>
    public const int LongestBody = 16 * 1024;
    public const string PromotionPath = "/quorvel-promotion-config/";

    private const int MostRecords = 10_000;
    private const long MostRecordBytes = 32 << 20;
    /// <summary>
    /// 1,048,576 bytes; a larger promotion file is answered as not found.
    /// </summary>
    private const int LongestFile = 1 << 20;

    private readonly LineFile _records = new(folder == null ? null : Path.Combine(folder, "records.jsonl"), MostRecords, MostRecordBytes);

    /// <summary>Where the records are posted.</summary>
    public static IReadOnlyList<string> LogPaths { get; } = [.. DwhConstants.All.Select(url => url[WebRouter.Address.Length..])];

    /// <summary>Only the game itself has these two.</summary>
    public Action<DataModel>? Push { get; init; }

    public Action<string>? Chat { get; init; }

    public WebAnswer Answer(WebQuestion asked)
    {
        if (asked.Body.Length > LongestBody) return new(HttpStatusCode.RequestEntityTooLarge);
        // Reading a JSON number as a string throws InvalidOperationException, so that counts as a
        // bad request just like broken JSON.
        try
        {
            // The first fitting arm wins. Where Push or Chat is not set, its arm is passed over
            // and the request falls through to the ones below. Promotion names are unescaped
            // before they are checked, so "%2F" is judged as the slash it stands for.
            return (asked.Method, asked.Path) switch
            {
                ("GET", var path) when path.StartsWith(PromotionPath, StringComparison.Ordinal) =>
                    Promotion(Uri.UnescapeDataString(path[PromotionPath.Length..])),
                ("POST", SendConfig.Path) => asked.GameId == QuorvelInfoUtils.GameId ? Variant(ObjectOf(asked.Body)) : new(HttpStatusCode.Forbidden),
                ("POST", QuorvelSkypeLogger.PushPath) when Push != null => Pass(Push, JsonSerializer.Deserialize<DataModel>(asked.Body, DataSaveLoad.Json)),
                ("POST", QuorvelSkypeLogger.ChatPath) when Chat != null => Pass(Chat, (string?)ObjectOf(asked.Body)["text"]),
                ("POST", var path) when LogPaths.Contains(path) => Keep(path, ObjectOf(asked.Body)),
                _ => new(HttpStatusCode.NotFound),
            };
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException) { return new(HttpStatusCode.BadRequest); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The web services cannot use their files: {e.Message}");
            return new(HttpStatusCode.InternalServerError);
        }
    }

    private WebAnswer Keep(string path, JsonObject body)
    {
        // Usual records come as JSON text inside JSON, as in {"data":"{\"level\":3}"}, and are
        // parsed a second time. Of a fault, the message alone is kept.
        var data = WebRouter.Address + path == DwhConstants.ExceptionApi
            ? new JsonObject { ["message"] = (string?)body["message"] ?? throw new JsonException("No message") }
            : JsonNode.Parse((string?)body["data"] ?? "") as JsonObject ?? throw new JsonException("No record");
        // Must come before Add, so that the token is not written with the record.
        data.Remove("purchaseToken");
        _records.Add(new JsonObject { ["path"] = path, ["data"] = data }.ToJsonString());
        return new(HttpStatusCode.OK);
    }

    /// <summary>An installation stays in the group that it names; a new one draws.</summary>
    private WebAnswer Variant(JsonObject asked)
    {
        var plan = ReadPlan();
        // Values named for another test say nothing about this one, so they are dropped and the
        // installation draws anew.
        var named = (string?)asked["runningABTesting"] == plan.test ? asked["abTestingConfigs"].Deserialize<List<ConfigObject?>>() ?? [] : [];
        var groups = plan.groups?.OfType<Dictionary<string, JsonElement>>().ToList() ?? [];
        // A group fits when it has as many values as were named and each agrees as text. With
        // speed 2 and lives 3 in the group, naming speed alone leads to a draw.
        var group =
            groups.Find(values => values.Count == named.Count
                && values.All(value => named.Exists(one => one?.Name == value.Key && $"{one.Value}" == $"{value.Value}")))
                ?? (groups.Count > 0 ? groups[System.Security.Cryptography.RandomNumberGenerator.GetInt32(groups.Count)] : []);
        // The group's value replaces a common one of the same name: common speed 1 and lives 3
        // with group speed 2 give lives 3 and speed 2.
        List<ReceiveConfigObject?> configs =
        [
            .. (plan.values ?? []).Where(value => !group.ContainsKey(value.Key)).Select(value => new ReceiveConfigObject(value.Key, value.Value, false)),
            .. group.Select(value => new ReceiveConfigObject(value.Key, value.Value, true)),
        ];
        return new(HttpStatusCode.OK, JsonSerializer.SerializeToUtf8Bytes(new ReceiveConfig(plan.test ?? "", configs)));
    }

    /// <summary>
    /// Read anew for each request for a variant, so an edited plan takes effect without a restart.
    /// A plan with broken JSON counts as none, while a failed read goes up to Answer.
    /// </summary>
    private TestPlan ReadPlan()
    {
        var none = new TestPlan("", [], []);
        if (folder == null || Path.Combine(folder, "ab_test.json") is var path && !File.Exists(path)) return none;
        try { return JsonSerializer.Deserialize<TestPlan>(File.ReadAllBytes(path)) ?? none; }
        catch (JsonException e)
        {
            Log.Warn($"{path} is left out: {e.Message}");
            return none;
        }
    }

    private static WebAnswer Pass<T>(Action<T> to, T? what) where T : class
    {
        to(what ?? throw new JsonException("Empty"));
        return new(HttpStatusCode.OK);
    }

    private static JsonObject ObjectOf(byte[] body) => JsonNode.Parse(body) as JsonObject ?? throw new JsonException("No object");

    /// <summary>
    /// The lower-case names are the keys in ab_test.json, matched by case.
    /// </summary>
    private sealed record TestPlan(string? test, List<Dictionary<string, JsonElement>?>? groups, Dictionary<string, JsonElement>? values);
}

public sealed record WebQuestion(string Method, string Path, byte[] Body, string? GameId = null);

public sealed record WebAnswer(HttpStatusCode Status, byte[] Body)
{
    public WebAnswer(HttpStatusCode status) : this(status, []) { }
}
