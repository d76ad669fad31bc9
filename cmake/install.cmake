# The shared library that hosts load, and what is installed with it.
include(GNUInstallDirs)
include(CMakePackageConfigHelpers)

# Only the C interface is exported. The library stays loaded once it is: a thread may still end, and run the
# destructor of its message record, after the host has let go of the library.
add_library(vxtts SHARED $<TARGET_OBJECTS:vxtts_core>)
target_include_directories(vxtts INTERFACE $<BUILD_INTERFACE:${CMAKE_SOURCE_DIR}/include>
                                           $<INSTALL_INTERFACE:${CMAKE_INSTALL_INCLUDEDIR}>)
target_link_libraries(vxtts PRIVATE ${VXTTS_DEPENDENCIES})
target_link_options(vxtts PRIVATE -Wl,--version-script=${CMAKE_SOURCE_DIR}/cmake/vxtts.map -Wl,-z,nodelete
                                  -Wl,--gc-sections)
if(NOT VXTTS_SANITIZE)
  target_link_options(vxtts PRIVATE -Wl,--no-undefined)
endif()
set_target_properties(vxtts PROPERTIES LINKER_LANGUAGE CXX VERSION ${PROJECT_VERSION}
                                       SOVERSION ${PROJECT_VERSION_MAJOR}
                                       LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/lib
                                       LINK_DEPENDS ${CMAKE_SOURCE_DIR}/cmake/vxtts.map)

set(VXTTS_INSTALL_FOLDER ${CMAKE_INSTALL_DATADIR}/vxtts)
set(package_folder ${CMAKE_INSTALL_LIBDIR}/cmake/vxtts)
configure_package_config_file(cmake/vxttsConfig.cmake.in vxttsConfig.cmake
                              INSTALL_DESTINATION ${package_folder} PATH_VARS VXTTS_INSTALL_FOLDER)
write_basic_package_version_file(vxttsConfigVersion.cmake COMPATIBILITY SameMajorVersion)
file(RELATIVE_PATH PREFIX_FROM_PKGCONFIG /${CMAKE_INSTALL_LIBDIR}/pkgconfig /)
configure_file(cmake/vxtts.pc.in vxtts.pc @ONLY)

install(TARGETS vxtts EXPORT vxttsTargets)
install(EXPORT vxttsTargets NAMESPACE vxtts:: DESTINATION ${package_folder})
install(FILES ${CMAKE_BINARY_DIR}/vxttsConfig.cmake ${CMAKE_BINARY_DIR}/vxttsConfigVersion.cmake
        DESTINATION ${package_folder})
install(FILES ${CMAKE_BINARY_DIR}/vxtts.pc DESTINATION ${CMAKE_INSTALL_LIBDIR}/pkgconfig)
install(FILES include/vxtts.h DESTINATION ${CMAKE_INSTALL_INCLUDEDIR})
