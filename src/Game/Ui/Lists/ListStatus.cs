namespace Quorvel.Game.Ui;

public enum ListLook { Rows, Empty, Loading, NoConnection }

/// <summary>What a list shows in place of rows: that there are none, that they are on their way, or that they cannot come.</summary>
public sealed class ListStatus : Behaviour
{
    /// <summary>To ask after midnight, for this clock may be a little ahead of the server's.</summary>
    public const float SecondsIntoDay = 2;

    public SceneObject Empty = null!;

    /// <summary>A list that is made on the device needs neither.</summary>
    public SceneObject? Loading, NoConnection;

    /// <summary>Offered without a connection, when somebody listens to <see cref="Retried"/>.</summary>
    public Button? Retry;

    public EventCalls Retried = new();

    /// <summary>An answer that takes longer counts as a lost connection.</summary>
    public float SecondsOfPatience = 15;

    /// <summary>Rows that are shown beyond this second of the server's clock are asked for anew with the next day or line.</summary>
    public long ValidUntil { get; set; } = long.MaxValue;

    /// <summary>So long the wheel turns after a tap on "try again": a refusal at once would make the button look dead.</summary>
    private const float ShortestTry = 0.8f;

    private double _triesUntil;
    private float _waited;

    public ListLook Look { get; private set; }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Renew());
        Listen(SecondTicker.NewDay, _ => Delay(SecondsIntoDay, Renew, Clock.Real));
    }

    protected override void OnUpdate()
    {
        if (Look == ListLook.Loading && (_waited += Time.RealDelta) > SecondsOfPatience) Show(ListLook.NoConnection);
    }

    public void Show(ListLook look)
    {
        var rest = (float)(_triesUntil - Time.RealNow);
        (Look, _waited) = look == ListLook.NoConnection && rest > 0 ? (ListLook.Loading, SecondsOfPatience - rest) : (look, 0);
        Empty.Active = Look == ListLook.Empty;
        Loading?.Active = Look == ListLook.Loading;
        NoConnection?.Active = Look == ListLook.NoConnection;
        Retry?.Object.Active = !Retried.Empty;
    }

    public void TryAgain()
    {
        _triesUntil = Time.RealNow + ShortestTry;
        Show(ListLook.Loading);
        Retried.Invoke();
    }

    private void Renew()
    {
        if (Retried.Empty) return;

        // What it waits for was lost with the last line.
        if (Look is ListLook.Loading or ListLook.NoConnection) TryAgain();
        else if (ValidUntil <= TimeServer.totalSeconds) Retried.Invoke();
    }
}
