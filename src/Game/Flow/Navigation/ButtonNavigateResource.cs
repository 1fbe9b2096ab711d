namespace Quorvel.Game.Flow;

/// <summary>Makes a resource's picture tell where more of it is earned.</summary>
public sealed class ButtonNavigateResource : Behaviour
{
    public ResourceType resourceType;

    public void SetResourceType(ResourceType type) => resourceType = type;

    /// <summary>Only home has the panel.</summary>
    protected override void OnStart() => Object.Get<Button>()?.Usable = PanelNavigateResource.Instance != null;

    public void OnClick() => PanelNavigateResource.OpenNavigate(resourceType);
}
