using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quorvel.Game.Flow;

namespace Quorvel.Server;

/// <summary>Offers the folder "content" of the host for download: a folder a label, and the duels' waves beside them.</summary>
internal static class ContentRoutes
{
    public static void Map(WebApplication host, string hostFolder)
    {
        var folder = Path.GetFullPath(Path.Combine(hostFolder, "content"));
        host.MapGet("/content/catalog.json", () => Results.Json(Catalogue(folder)));
        host.MapGet("/content/{name}", (string name) => Serve(folder, name));
        host.MapGet("/content/{label}/{name}",
            (string label, string name) => ContentFile.IsPlain(label) ? Serve(Path.Combine(folder, label), name) : Results.NotFound());
    }

    private static IResult Serve(string folder, string name) =>
        ContentFile.IsPlain(name) && Path.Combine(folder, name) is var path && File.Exists(path) ? Results.File(path) : Results.NotFound();

    private static ContentFile[] Catalogue(string folder) => !Directory.Exists(folder) ? [] :
    [
        .. from label in Directory.EnumerateDirectories(folder)
           from path in Directory.EnumerateFiles(label, "*.xml").Order(StringComparer.Ordinal)
           let bytes = File.ReadAllBytes(path)
           select new ContentFile(Path.GetFileName(label), Path.GetFileName(path), bytes.Length, ContentFile.Digest(bytes)),
    ];
}
