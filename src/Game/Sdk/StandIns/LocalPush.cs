using System.Security.Cryptography;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for push messages: a token of this data folder, a list of topics, and nobody to write but oneself.</summary>
public sealed class LocalPush : IPushService
{
    private readonly Remembered<Subscription> _kept = new("Push");

    public event EventHandler<string>? TokenReceived;

    public event EventHandler<PushMessage>? MessageReceived;

    public IReadOnlySet<string> Topics => _kept.Value.Topics;

    private static bool IsAllowed => CachePvp.CanReceiveNotify == 1;

    private string Token
    {
        get
        {
            if (string.IsNullOrEmpty(_kept.Value.Token)) _kept.Change(kept => kept.Token = RandomNumberGenerator.GetHexString(32, lowercase: true));
            return _kept.Value.Token!;
        }
    }

    public Task<string?> GetTokenAsync() => Task.FromResult<string?>(Token);

    /// <summary>Switched-off notices are the player's choice, not a failure: they are held back in <see cref="Deliver"/>.</summary>
    public Task RequestPermissionAsync()
    {
        World.Post(() => TokenReceived?.Invoke(this, Token));
        return Task.CompletedTask;
    }

    public Task SubscribeAsync(string topic)
    {
        if (!Topics.Contains(topic)) _kept.Change(kept => kept.Topics.Add(topic));
        return Task.CompletedTask;
    }

    public Task UnsubscribeAsync(string topic)
    {
        _kept.Change(kept => kept.Topics.Remove(topic));
        return Task.CompletedTask;
    }

    /// <summary>From any thread.</summary>
    internal void Deliver(DataModel message) => World.Post(() =>
    {
        if (message.to == Token && IsAllowed) MessageReceived?.Invoke(this, new PushMessage(Guid.NewGuid().ToString("N"), message.notification));
    });

    private sealed class Subscription
    {
        public string? Token { get; set; }

        public HashSet<string> Topics { get; set => field = value ?? []; } = [];
    }
}
