using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WebServices
{
    /// <summary>The newest records, a JSON object with "path" and "data" each.</summary>
    public List<string> Records => _records.Read();
}
