/*
 * Shows a player's profile by code and takes the changes that players make to their own. Name,
 * Address, Avatar and IsFrame check what was sent; a handler keeps the old value when they refuse,
 * while Clean clears it or puts the default frame. Change then settles the name and saves the
 * account.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Shows players to each other, and keeps of their looks only what can harm nobody.</summary>
public sealed class Profiles : Feature
{
    /// <summary>
    /// Counted in UTF-16 units, of which most emoji take two.
    /// </summary>
    internal const int LongestName = 20;

    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<Asked>(Events.PLAYER_INFO, (_, asked) => Show(asked.code)),
        new Reply<Asked>(Events.MY_AVATAR, (me, asked) => Change(me, record => record.currentAvatar = Avatar(asked.currentAvatar) ?? record.currentAvatar)),
        new Reply<Asked>(Events.MY_FRAME,
            (me, asked) => Change(me, record => record.currentFrame = IsFrame(asked.currentFrame) ? asked.currentFrame : record.currentFrame)),
        new Reply<Asked>(Events.FACEBOOK_AVATAR_URL, (me, asked) => Change(me, record => record.avatar = Address(asked.fbAvatarUrl) ?? record.avatar)),
        new Reply<Asked>(Events.CHANGE_PROFILE, (me, asked) => Change(me, record =>
            (record.name, record.currentAvatar) = (Name(asked.name) is { Length: > 0 } name ? name : record.name,
                Avatar(asked.avatar) ?? record.currentAvatar))),
    ];

    /// <summary>For a record that a game has sent.</summary>
    public static void Clean(Player record)
    {
        (record.name, record.avatar, record.currentAvatar) = (Name(record.name), Address(record.avatar), Avatar(record.currentAvatar));
        if (!IsFrame(record.currentFrame)) record.currentFrame = FrameExtension.DEFAULT;
        if (record.country is not { Length: 2 } country || !country.All(char.IsAsciiLetter)) record.country = null;
    }

    /// <summary>
    /// Drops control and format characters, then trims and cuts. If an emoji takes places 20 and
    /// 21, the cut falls after 19, as half a pair is no valid text. A name of nothing but such
    /// characters comes back empty, not null.
    /// </summary>
    private static string? Name(string? typed)
    {
        if (typed == null) return null;
        var name =
            string.Concat(typed.Where(letter => !char.IsControl(letter) && char.GetUnicodeCategory(letter) != System.Globalization.UnicodeCategory.Format))
                .Trim();
        return name.Length <= LongestName ? name : name[..(char.IsHighSurrogate(name[LongestName - 1]) ? LongestName - 1 : LongestName)];
    }

    private static string? Address(string? url) => PictureSource.IsAllowed(url) ? url : null;

    /// <summary>
    /// Either a key that AvatarManager knows or an allowed address of a picture.
    /// </summary>
    private static string? Avatar(string? key) => AvatarManager.Instance.filters.ContainsKey(key ?? "") ? key : Address(key);

    private static bool IsFrame(int id) => FrameManager.Instance.filters.ContainsKey(id);

    private SCPlayerInfo Show(string? code)
    {
        // A code without an id and a player without a view get the same empty answer.
        if (PublicView.IdOf(code?.Trim()) is not { } id || Server.Get<PublicView>().WithHangar(id) is not { } view) return new SCPlayerInfo();
        (var pilots, view.Pilot) = (view.Pilot, null);
        return new SCPlayerInfo { player = view, pilotData = pilots };
    }

    /// <summary>
    /// The account must exist. Settle runs after each change, even one that leaves the name alone.
    /// </summary>
    private Answer? Change(long player, Action<Player> change)
    {
        var account = Account.Find(Store, player)!;
        change(account.Record);
        account.Record.name = Server.Get<PlayerNames>().Settle(player, account.Record.name);
        account.Save(Store);
        return null;
    }

    public sealed class Asked
    {
        /// <summary>
        /// MY_AVATAR reads currentAvatar, while CHANGE_PROFILE reads avatar for the same field of
        /// the record.
        /// </summary>
        public string? code, currentAvatar, avatar, name, fbAvatarUrl;
        public int currentFrame;
    }
}
