/*
 * Makes the navigation components known to the object system in one call.
 */
#include "engine/nav/components.h"

#include "engine/nav/nav_marker.h"
#include "engine/nav/nav_mesh_agent.h"
#include "engine/nav/nav_mesh_surface.h"

void RegisterNavComponents() { RegisterComponents<NavMeshSurface, NavArea, NavObstacle, NavMeshAgent>(); }
