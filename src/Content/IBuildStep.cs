namespace Quorvel.Content;

/// <summary>One kind of content that the build makes. Any class of this kind in the tool is found and run.</summary>
public interface IBuildStep
{
    void Run(ContentBuild build);
}
