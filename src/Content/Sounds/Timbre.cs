namespace Quorvel.Content.Sounds;

/// <summary>How an instrument sounds, whatever it plays. The shared ones are in Timbres.xml.</summary>
public sealed class Timbre(IReadOnlyList<Layer> layers)
{
    public const string SharedFile = "Timbres.xml";

    public float Seconds(float hold) => layers.Max(layer => layer.Start + layer.Seconds(hold));

    public float[] Render(float hertz, float hold, uint seed)
    {
        var samples = new float[SoundFormat.Samples(Seconds(hold)) + 1];
        foreach (var layer in layers) layer.AddTo(samples.AsSpan(SoundFormat.Samples(layer.Start)), hertz, hold, seed++);
        return samples;
    }

    public static IReadOnlyDictionary<string, Timbre> ReadShared(string soundFolder) => RecipeElement.Read(Path.Combine(soundFolder, SharedFile), root =>
    {
        root.Allow("Timbre");
        return root.Children(child => (Name: child.Needed("name"), Timbre: Read(child)), "Timbre").ToDictionary(pair => pair.Name, pair => pair.Timbre);
    });

    public static Timbre Read(RecipeElement recipe)
    {
        recipe.Allow("Layer");
        var layers = recipe.Children(Layer.Read, "Layer");
        return layers.Count > 0 ? new Timbre(layers) : throw recipe.Fault("It has no layer to sound with.");
    }
}
