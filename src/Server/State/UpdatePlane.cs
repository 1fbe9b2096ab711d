/*
 * Leaves all handling of UPDATE_PLANE to ChangeHandler, giving only the event.
 */
namespace Quorvel.Server;

public sealed class UpdatePlane() : ChangeHandler(Events.UPDATE_PLANE);
