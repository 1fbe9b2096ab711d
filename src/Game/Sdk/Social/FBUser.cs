/*
 * Holds a player's profile as nested plain data: FBUser owns a picture and a page of friends with
 * its cursors and summary. Nested objects, lists and texts start out empty, so an unfilled part
 * can be read without a null check.
 */
namespace Quorvel.Game.Sdk;

/// <summary>A player as the social network describes them; its names are the network's.</summary>
public sealed class FBUser
{
    public string id = "";
    public string name = "";
    public FBPicture picture = new();
    public FBFriends friends = new();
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

public sealed class FBFriends
{
    public List<FBFriend> data = [];
    public FBPaging paging = new();
    public FBSummary summary = new();
}

public sealed class FBFriend
{
    public string name = "";
    public string id = "";
}

public sealed class FBPaging
{
    public FBCursors cursors = new();
}

public sealed class FBCursors
{
    public string before = "";
    public string after = "";
}

public sealed class FBSummary
{
    /// <summary>
    /// Kept apart from the friends list, which may hold only one page.
    /// </summary>
    public int total_count;
}
