using Simple;

namespace Quorvel.Game.Net;

/// <summary>What the server knows of a level's lesson.</summary>
public sealed class SCTutorial : SCMessage
{
    private static readonly PerAccount<SCTutorial?> Last = new(() => null);

    public bool isDone;
    public int level;

    /// <summary>The last good one.</summary>
    public static SCTutorial? sc { get => Last.Value; private set => Last.Value = value; }

    public override string GetEvent() => Events.TUTORIAL;

    public override void OnData()
    {
        if (status == SUCCESS) Messenger.Send(sc = this);
    }
}
