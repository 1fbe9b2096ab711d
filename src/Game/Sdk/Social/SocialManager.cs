/*
 * Keeps the social state that outlives a session: the user's id and token go through AntiCheat,
 * while flags and numbers are plain Prefs entries. The flags share IsSet and Set, and Set also
 * sends the change message to whoever shows them. FBLogOut ends the network's login and deletes
 * the id and token, but leaves the reward flags.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Joins the game to social networks: logging in, pages to visit, sharing, and what is remembered of it all.</summary>
public sealed partial class SocialManager : Behaviour
{
    private const string Changed = MessageID.ON_CHANGE_DATA_OF_SOCIAL;

    /// <summary>
    /// "Unknown" stands for no stored id, so AuthCallback sees a first login as a different user.
    /// </summary>
    public static string FBGetUserID() => AntiCheat.GetString("M_FacebookUserID", "Unknown");

    public static void FBSetUserID(string id) => AntiCheat.SetString("M_FacebookUserID", id);

    public static string FBGetUserToken() => AntiCheat.GetString("M_FacebookUserToken");

    public static void FBSetUserToken(string token) => AntiCheat.SetString("M_FacebookUserToken", token);

    public static bool FBIsAlreadyLike() => IsSet("M_AlreadyLikeFacebook");

    public static void FBSetAlreadyLike() => Set("M_AlreadyLikeFacebook");

    public static bool FBIsAlreadyJoinGroup() => IsSet("M_AlreadyJoinGroupFacebook");

    public static void FBSetAlreadyJoinGroup() => Set("M_AlreadyJoinGroupFacebook");

    public static bool InstagramIsAlreadyFollow() => IsSet("M_AlreadyFollowInstagram");

    public static void InstagramSetAlreadyFollow() => Set("M_AlreadyFollowInstagram");

    public static bool TwitterIsAlreadyFollow() => IsSet("M_AlreadyFollowTwitter");

    public static void TwitterSetAlreadyFollow() => Set("M_AlreadyFollowTwitter");

    /// <summary>
    /// The number is part of the key, so each goal has its own flag: 5 friends reads
    /// "M_AlreadyHaveFriendsReward5".
    /// </summary>
    public static bool FBIsAlreadyClaimFriendsReward(int friends) => IsSet($"M_AlreadyHaveFriendsReward{friends}");

    public static void FBSetAlreadyClaimFriendsReward(int friends) => Prefs.SetInt($"M_AlreadyHaveFriendsReward{friends}", 1);

    public static int FBGetNumberOfFriends() => CachePvp.CountFriendsOrrin;

    public static void FBSetNumberOfFriends(int friends) => Prefs.SetInt("M_FacebookFriendsNumber", friends);

    public static int GetDateClickSocial() => DayStamp.Read("M_DateClickSocial", Prefs.GetInt("M_DateClickSocial", -1), never: -1);

    /// <summary>
    /// Both records of the day are written before the message, so that a listener calling
    /// GetDateClickSocial finds them up to date.
    /// </summary>
    public static void SetDateClickSocial(int day)
    {
        Prefs.SetInt("M_DateClickSocial", day);
        DayStamp.Note("M_DateClickSocial", day);
        Messages.Send(Changed);
    }

    /// <summary>Forgets who was signed in.</summary>
    public static void FBLogOut()
    {
        Network.LogOut();
        Prefs.DeleteSecure("M_FacebookUserID");
        Prefs.DeleteSecure("M_FacebookUserToken");
    }

    /// <summary>
    /// Any value other than 1 counts as not done.
    /// </summary>
    private static bool IsSet(string key) => Prefs.GetInt(key) == 1;

    private static void Set(string key)
    {
        // Written before the message, because listeners may read the flag at once.
        Prefs.SetInt(key, 1);
        Messages.Send(Changed);
    }
}
