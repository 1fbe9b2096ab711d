namespace Quorvel.Game.Events;

/// <summary>A live event, as home sees it.</summary>
public interface IEWrapper : ILiveEvent
{
    /// <summary>How many things wait for the player in it: the red dot of its icon, the bubble and the tab.</summary>
    int Notices => 0;

    /// <summary>What was reached and not claimed comes by mail at its end.</summary>
    bool MailsTheRest => false;

    /// <summary>Until nothing can be taken from it any more.</summary>
    long SecondsLeft => long.MaxValue;

    /// <summary>Puts its icon into the column of events.</summary>
    void Subscribe(IRoot root, EventSubscriber subscriber)
    {
    }

    void UnSubscribe(IRoot root)
    {
    }
}

/// <summary>The owner of a record that the server keeps a copy of.</summary>
public interface IWrapper<in C> where C : class
{
    void SetMessage(string message);

    void SaveAndSend(bool send, Action? action = null);

    void SaveOnClient();

    void Initialize(C server);
}
