/*
 * Draws a picture known by its address and gives fixed texts for it instead of looking them up by
 * id.
 */
namespace Quorvel.Game.Social;

/// <summary>A player's own picture from the social network.</summary>
public sealed class FacebookAvatar(string url, string? code) : AvatarBase
{
    public override int ID => -1;

    public override string Key => url;

    public override void NameSet(Label label) => label.Text = ScriptLocalization.name_facebook_avatar;

    public override void InfoSet(Label label) => label.Text = "";

    public override void TimeSet(Label label) => label.Text = ScriptLocalization.msg_permanently_available;

    protected override void Draw(UIAvatar view)
    {
        // Draw on the view clears code and url, so they are set only afterwards; RefreshAvatar
        // needs both.
        view.Draw(CacheAvatarManager.Instance.GetImageFormUrl(code, url, isForced: true), moves: false);
        (view.code, view.url) = (code, url);
    }
}
