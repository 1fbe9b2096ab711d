/*
 * Defines how a portrait draws itself, fills its labels and gets chosen. Callers use OnSet, which
 * checks the view and passes it to the Draw of the concrete class. The game's own portraits hold
 * just an id, from which key, texts and remaining calls to AvatarManager follow.
 */
namespace Quorvel.Game.Social;

/// <summary>A portrait that draws itself.</summary>
public interface IAvatar : ILook
{
    /// <summary>What a player's record carries of it.</summary>
    string Key { get; }

    void OnSet(UIAvatar? uiAvatar);
}

/// <summary>What all portraits do alike.</summary>
public abstract class AvatarBase : IAvatar
{
    public abstract int ID { get; }

    public abstract string Key { get; }

    public void OnSet(UIAvatar? uiAvatar)
    {
        // A missing view is logged and nothing is drawn, so a Draw override may rely on having
        // one.
        if (uiAvatar == null) Log.Error("================== uiAvatar null");
        else Draw(uiAvatar);
    }

    public abstract void NameSet(Label label);

    public abstract void InfoSet(Label label);

    public abstract void TimeSet(Label label);

    public void Select()
    {
        // The cache takes the key before the message goes out, and both carry the same one.
        CachePvp.CurrentAvatar = Key;
        new CSMyAvatar { currentAvatar = Key }.Send(false);
    }

    protected abstract void Draw(UIAvatar view);
}

/// <summary>One of the game's own portraits.</summary>
public class QuorvelAvatar(int id) : AvatarBase
{
    public override int ID => id;

    public override string Key => AvatarExtension.id_to_avatar_key(id);

    public override void NameSet(Label label) => label.Text = LocalizationManager.GetTranslation($"name_avt_{id}");

    public override void InfoSet(Label label) => label.Text = AvatarExtension.buildText(id);

    public override void TimeSet(Label label) => AvatarManager.Instance.ShowTime(id, label);

    protected override void Draw(UIAvatar view) => view.Draw(Key, moves: false);
}

/// <summary>One that moves.</summary>
public sealed class QuorvelAnimAvatar(int id) : QuorvelAvatar(id)
{
    /// <summary>
    /// Only the flag differs from the still portrait; key and labels are inherited.
    /// </summary>
    protected override void Draw(UIAvatar view) => view.Draw(Key, moves: true);
}
