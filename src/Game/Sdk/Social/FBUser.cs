namespace Quorvel.Game.Sdk;

/// <summary>A player as the social network describes them; its names are the network's.</summary>
public sealed class FBUser
{
    public string id = "";
    public string name = "";
    public FBPicture picture = new();
}

public sealed class FBPicture
{
    public FBPictureData data = new();
}

public sealed class FBPictureData
{
    public int height;
    public bool is_silhouette;
    public string url = "";
    public int width;
}
